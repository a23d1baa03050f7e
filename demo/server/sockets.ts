type Send = (message: string) => void

export type Sockets = ReturnType<typeof createSockets>

/** Who listens for news. Any message tells the user's app to refresh. */
export function createSockets() {
  const listeners = new Map<string, Set<Send>>()
  return {
    /** Gives the function that disconnects. */
    connect(userId: string | number, send: Send) {
      const user = String(userId)
      const ofUser = listeners.get(user) ?? new Set()
      listeners.set(user, ofUser.add(send))
      return () => {
        ofUser.delete(send)
        if (!ofUser.size && listeners.get(user) === ofUser) listeners.delete(user)
      }
    },
    /** Gives the number of phones that it reached. */
    push(userId: string | number, message = 'refresh') {
      const ofUser = [...(listeners.get(String(userId)) ?? [])]
      for (const send of ofUser) send(message)
      return ofUser.length
    },
    users: () => [...listeners.keys()],
  }
}
