import type { Demo } from '#demo/createDemo'

/** Changes what one of the demo's services answers from now on. The end of its path is enough. */
export function changeAnswer<Data>(demo: Demo, path: string, change: (data: Data) => unknown, code?: number) {
  const { fetch } = demo
  demo.fetch = async (input, init) => {
    const usual = await fetch(input, init)
    if (!new URL(String(input), location.href).pathname.endsWith(`/${path}`)) return usual
    const answer = await usual.json()
    return Response.json({ ...answer, data: change(answer.data), code: code ?? answer.code })
  }
}
