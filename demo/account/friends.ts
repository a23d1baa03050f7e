/** Friends of users who have no account. */
const names = ['Wei Ling', 'Daniel', 'Farah', 'Xiao Yu', 'Old Zhou']

/** The next friend, after so many have helped. After the last one the first one helps again. */
export function friendAfter(count: number) {
  const nickName = names[count % names.length]!
  return { nickName, avatarUrl: `/pictures/avatar/${nickName}` }
}
