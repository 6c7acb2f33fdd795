import { pause } from './pause'

/** Seconds between two tries; the last ones repeat. */
const pauses = [1, 2, 5, 10]
/** Seconds without a byte after which a line counts as dead. */
const patience = 30

export interface DownloadOptions {
  /** Is told how many bytes are there. */
  tell?: (bytes: number) => void
  /** 'reload' does not trust what the browser has kept. */
  cache?: RequestCache
  /** Is told when the server has no such file, as after an update; it is asked on, since it may be back. */
  onMissing?: () => void
}

/** Fetches a file whole. A network that fails, even half way, is asked again until all of it is there. */
export async function download(name: string, options: DownloadOptions = {}, tries = 0): Promise<Blob> {
  const { tell, cache = 'default', onMissing } = options
  const end = new AbortController()
  let silence = 0
  const listen = () => {
    clearTimeout(silence)
    silence = window.setTimeout(() => end.abort(), patience * 1000)
  }
  try {
    listen()
    const response = await fetch(name, { signal: end.signal, cache })
    if (response.status === 404) onMissing?.()
    if (!response.ok) throw new Error(`"${name}" could not be loaded: ${response.status}`)
    // A network that wants a login first answers everything with its page, and the browser may keep that.
    if (response.headers.get('Content-Type')?.startsWith('text/html')) {
      options = { ...options, cache: 'reload' }
      throw new Error(`A page came in place of "${name}"`)
    }
    const parts: BlobPart[] = []
    let bytes = 0
    for (const reader = response.body!.getReader(); ;) {
      const { done, value } = await reader.read()
      if (done) return new Blob(parts, { type: response.headers.get('Content-Type') ?? '' })
      listen()
      parts.push(value)
      bytes += value.length
      tell?.(bytes)
    }
  } catch (error) {
    console.warn(error)
    await pauseAfter(tries)
    return download(name, options, tries + 1)
  } finally {
    clearTimeout(silence)
  }
}

/** Waits until it is time for another try; `tries` have failed before the last one. */
export function pauseAfter(tries: number): Promise<void> {
  return pause(pauses[Math.min(tries, pauses.length - 1)])
}

let last = Promise.resolve()

/**
 * Brings what nobody waits for: one after the other, and none begins while `isLineNeeded`. On a slow line an answer would
 * have to wait for all that is on its way before it. Whoever calls `end` early lets the next one begin.
 */
export async function inTurn<Result>(isLineNeeded: () => boolean, work: (end: () => void) => Promise<Result>): Promise<Result> {
  const turn = last
  let end = (): void => {}
  last = new Promise((done) => { end = done })
  await turn
  while (isLineNeeded()) await pause(0.1)
  return work(end).finally(end)
}

/** The same for a file that is known by now. */
export function downloadInTurn(name: string, isLineNeeded: () => boolean, options?: DownloadOptions): Promise<Blob> {
  // The others need not wait for one that is gone.
  return inTurn(isLineNeeded, (end) => download(name, { ...options, onMissing: end }))
}
