/** What a service was asked, for tests and for whoever looks on. */
export interface Call {
  at: number
  method: string
  path: string
  query: Record<string, string>
  body?: unknown
  /** Missing until it is answered. */
  status?: number
}

const kept = 500

export async function recordCall(calls: Call[], request: Request, at: number) {
  const { pathname, searchParams } = new URL(request.url)
  const call: Call = { at, method: request.method, path: pathname, query: Object.fromEntries(searchParams) }
  calls.push(call)
  if (calls.length > kept) calls.shift()
  if (/json|form-urlencoded|plain/.test(request.headers.get('content-type') ?? '') && request.method !== 'GET') {
    call.body = await request
      .clone()
      .json()
      .catch(() => undefined)
  }
  return call
}
