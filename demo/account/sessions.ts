import { randomUUID } from 'node:crypto'

/** The tokens that hold, and whose they are. A visitor's belongs to user 0. */
export function createSessions() {
  const users = new Map<string, number>()
  return {
    /** Gives the new token. */
    open(userId = 0) {
      const token = randomUUID()
      users.set(token, userId)
      return token
    },
    userOf: (token = '') => users.get(token),
    /** Signs a user out everywhere. */
    end(userId: number) {
      for (const [token, user] of users) if (user === userId) users.delete(token)
    },
  }
}
