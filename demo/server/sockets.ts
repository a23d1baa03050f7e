type Send = (message: string) => void

export type Sockets = ReturnType<typeof createSockets>

/** The phones that wait for messages. Any message makes the app refresh. */
export function createSockets() {
  const listeners = new Map<string, Set<Send>>()
  return {
    /** Answers a function that disconnects the phone. */
    connect(userId: string | number, send: Send) {
      const user = String(userId)
      const ofUser = listeners.get(user) ?? new Set()
      listeners.set(user, ofUser.add(send))
      return () => {
        ofUser.delete(send)
        if (!ofUser.size && listeners.get(user) === ofUser) listeners.delete(user)
      }
    },
    /** Sends a message to a user's phones, and answers how many there are. */
    push(userId: string | number, message = 'refresh') {
      const ofUser = [...(listeners.get(String(userId)) ?? [])]
      for (const send of ofUser) send(message)
      return ofUser.length
    },
    users: () => [...listeners.keys()],
  }
}
