// Browsers decode beside the main thread, but to make a large picture smaller would hold it up for 8 ms: a worker does both.
// It keeps the files, for to hand one over takes time as well.

const program = `
const files = new Map()
onmessage = async ({ data: { name, file, id, options, areCopied } }) => {
  if (file) return files.set(name, file)
  const bitmap = await createImageBitmap(files.get(name), options).catch(() => null)
  postMessage({ id, bitmap }, bitmap && !areCopied ? [bitmap] : [])
  bitmap?.close()
}`

interface Answer {
  id: number
  bitmap: ImageBitmap | null
}

let worker: Worker | null = null
let areCopied = false
let lastId = 0
const waiting = new Map<number, (bitmap: ImageBitmap | null) => void>()

function startWorker(): Worker {
  const started = new Worker(URL.createObjectURL(new Blob([program])))
  started.addEventListener('message', ({ data: { id, bitmap } }: MessageEvent<Answer>) => {
    waiting.get(id)?.(bitmap)
    waiting.delete(id)
  })
  return started
}

/** Keeps a picture's file for `decodePicture`. */
export function keepPicture(name: string, file: Blob): void {
  worker ??= startWorker()
  worker.postMessage({ name, file }, [])
}

/** The pixels of a kept picture in a size, multiplied with their opacity; null when its file cannot be read. */
export function decodePicture(name: string, width: number, height: number): Promise<ImageBitmap | null> {
  lastId += 1
  const id = lastId
  const options: ImageBitmapOptions = { premultiplyAlpha: 'premultiply', resizeWidth: width, resizeHeight: height, resizeQuality: 'high' }
  worker!.postMessage({ name, id, options, areCopied }, [])
  return new Promise((done) => waiting.set(id, done))
}

/** From now on the worker keeps the pixels that it makes, and copies come from it: that takes the main thread some milliseconds for each. */
export function copyPictures(): void {
  areCopied = true
}
