/** Of the browser's older kind of request as much as uploads need. It goes where `fetch` goes. */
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
      // As in a browser, only the status tells.
    }
    this.dispatchEvent(new Event('loadend'))
  }
}
