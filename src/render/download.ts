/** Seconds between two tries; the last ones repeat. */
const pauses = [1, 2, 5, 10]
/** Seconds without a byte after which a line counts as dead. */
const patience = 30

/** Fetches a file whole, and tells how many bytes are there. A network that fails, even half way, is asked again until they all are. */
export async function download(name: string, tell = (_bytes: number) => {}, tries = 0): Promise<Blob> {
  const end = new AbortController()
  let silence = 0
  const listen = () => {
    clearTimeout(silence)
    silence = window.setTimeout(() => end.abort(), patience * 1000)
  }
  try {
    listen()
    const response = await fetch(name, { signal: end.signal })
    if (!response.ok) throw new Error(`"${name}" could not be loaded: ${response.status}`)
    const parts: BlobPart[] = []
    let bytes = 0
    for (const reader = response.body!.getReader(); ;) {
      const { done, value } = await reader.read()
      if (done) return new Blob(parts, { type: response.headers.get('Content-Type') ?? '' })
      listen()
      parts.push(value)
      bytes += value.length
      tell(bytes)
    }
  } catch (error) {
    console.warn(error)
    await new Promise((done) => setTimeout(done, pauses[Math.min(tries, pauses.length - 1)]! * 1000))
    return download(name, tell, tries + 1)
  } finally {
    clearTimeout(silence)
  }
}
