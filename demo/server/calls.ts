/** A call to a service, for tests and for the levers' page. */
export interface Call {
  at: number
  method: string
  path: string
  query: Record<string, string>
  body?: unknown
  /** Missing until the call is answered. */
  status?: number
}

const KEPT = 500

export async function recordCall(calls: Call[], request: Request, at: number) {
  const { pathname, searchParams } = new URL(request.url)
  const call: Call = { at, method: request.method, path: pathname, query: Object.fromEntries(searchParams) }
  calls.push(call)
  if (calls.length > KEPT) calls.shift()
  if (/json|form-urlencoded|plain/.test(request.headers.get('content-type') ?? '') && request.method !== 'GET') {
    call.body = await request
      .clone()
      .json()
      .catch(() => undefined)
  }
  return call
}
