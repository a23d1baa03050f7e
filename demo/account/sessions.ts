import { randomUUID } from 'node:crypto'

/** The valid tokens, each with its user. Visitors' tokens belong to user 0. */
export function createSessions() {
  const users = new Map<string, number>()
  return {
    /** Answers the new token. */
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
