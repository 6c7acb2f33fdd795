/** Browsers decode beside the main thread, but not all that belongs to it: 8 ms of a large picture would stay there. */
const program = `onmessage = async ({ data: { id, file, options } }) => {
  const bitmap = await createImageBitmap(file, options).catch(() => null)
  postMessage({ id, bitmap }, bitmap ? [bitmap] : [])
}`

interface Answer {
  id: number
  bitmap: ImageBitmap | null
}

let worker: Worker | null = null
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

/** The pixels of a picture file in a size, multiplied with their opacity. */
export async function decodePicture(file: Blob, width: number, height: number): Promise<ImageBitmap> {
  worker ??= startWorker()
  lastId += 1
  const id = lastId
  const options: ImageBitmapOptions = { premultiplyAlpha: 'premultiply', resizeWidth: width, resizeHeight: height, resizeQuality: 'high' }
  worker.postMessage({ id, file, options }, [])
  const bitmap = await new Promise<ImageBitmap | null>((done) => waiting.set(id, done))
  if (!bitmap) throw new Error('This is no picture')
  return bitmap
}
