/** Some friends of the users have no account here. */
const names = ['Wei Ling', 'Daniel', 'Farah', 'Xiao Yu', 'Old Zhou']

/** The next one who hasn't helped yet; the first one comes again once all have. */
export function friendAfter(count: number) {
  const nickName = names[count % names.length]!
  return { nickName, avatarUrl: `/pictures/avatar/${nickName}` }
}
