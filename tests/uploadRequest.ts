/** The parts of `XMLHttpRequest` that uploads need. It sends its requests with `fetch`. */
export class UploadRequest extends EventTarget {
  status = 0
  responseText = ''
  upload = new EventTarget()
  private url = ''
  private headers: Record<string, string> = {}
  private end = new AbortController()

  open(_: string, url: string) {
    this.url = url
  }

  setRequestHeader(name: string, value: string) {
    this.headers[name] = value
  }

  abort() {
    this.end.abort()
  }

  async send(body: FormData) {
    try {
      const {
        headers,
        end: { signal },
      } = this
      const response = await fetch(this.url, { method: 'POST', headers, body, signal })
      this.responseText = await response.text()
      this.status = response.status
    } catch {
      // As in a browser, a failed request has the status 0 and throws nothing.
    }
    this.dispatchEvent(new Event('loadend'))
  }
}
