import { guarded } from '../engine/guard'

/** Whether it worked, and the text of the answer; the text is empty if not. */
export type HttpCallback = (isSuccess: boolean, text: string) => void

type Values = Readonly<Record<string, string | number | boolean>>

const MAX_ATTEMPTS = 3
/** Milliseconds after which a server that has not answered counts as gone: browsers wait for minutes. */
const PATIENCE = 15_000

export class HTTPHelper {
  static sendGetRequest(url: string, params?: Values | null, callback?: HttpCallback): void {
    const query = encode(Object.entries(params ?? {}))
    void send(query ? `${url}?${query}` : url).then((text) => answer(callback, text))
  }

  static CreatePost(): HTTPPostRequest {
    return new HTTPPostRequest()
  }
}

/** A form to be posted, once; a failed attempt is repeated at once. */
export class HTTPPostRequest {
  /** Failed attempts so far. */
  times = 0
  data: Map<string, string | number | boolean> | null = null

  addPOSTValue(name: string, value: string | number | boolean): void {
    this.data ??= new Map()
    this.data.set(name, value)
  }

  async sendRequest(url: string, callback?: HttpCallback): Promise<void> {
    const body = encode([...(this.data ?? [])])
    let text: string | undefined
    while (text === undefined && this.times < MAX_ATTEMPTS) {
      text = await send(url, { method: 'POST', body, headers: { 'Content-Type': 'application/x-www-form-urlencoded' } })
      if (text === undefined) this.times += 1
    }
    answer(callback, text)
  }
}

function encode(values: readonly (readonly [string, string | number | boolean])[]): string {
  return values.map(([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(value)}`).join('&')
}

/** The text of a successful answer. */
async function send(url: string, options?: RequestInit): Promise<string | undefined> {
  const patience = new AbortController()
  const timeout = setTimeout(() => patience.abort(), PATIENCE)
  try {
    // What the browser has kept may be the login page of some network.
    const response = await fetch(url, { ...options, cache: 'no-cache', signal: patience.signal })
    return response.status === 200 ? await response.text() : undefined
  } catch {
    return undefined
  } finally {
    clearTimeout(timeout)
  }
}

function answer(callback: HttpCallback | undefined, text: string | undefined): void {
  if (callback) guarded(callback, text !== undefined, text ?? '')
}
