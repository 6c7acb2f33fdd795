// Which pictures there are, and how large. The drawing side knows where they lie in the atlases.

export interface PictureSize {
  readonly width: number
  readonly height: number
  /** Of a figure that does not fill its picture's width. */
  readonly shownWidth?: number
}

const pictures = new Map<string, PictureSize>()
const missing = new Set<string>()

/** Makes pictures known by their asset path. */
export function addPictures(sizes: Iterable<readonly [string, PictureSize]>): void {
  for (const [path, size] of sizes) pictures.set(path, size)
}

/** Without any list of pictures every path is taken to be right. */
export function hasPicture(path: string): boolean {
  return pictures.size === 0 || pictures.has(path)
}

/** The size of a picture in design units. One that does not exist is reported once and leaves its place empty. */
export function pictureSize(path: string): PictureSize | null {
  const size = pictures.get(path)
  if (size) return size
  if (pictures.size > 0 && !missing.has(path)) {
    missing.add(path)
    console.error(`There is no picture "${path}"`)
  }
  return null
}
