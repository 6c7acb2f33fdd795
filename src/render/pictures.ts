import { ImageSource, Texture, type TextureSource } from 'pixi.js'
import { type AtlasFile, type AtlasPage, layersOf, pictureSizes } from '../../art/format'
import { addPictures } from '../engine/pictures'
import { download } from './download'
import { changeLook, type ChangedLook } from './pictureLooks'
import type { Cutout, Format } from './shapes'

/** One of the cut-outs that lie over each other in a picture. */
export interface Layer {
  texture: Texture
  cutout: Cutout
}

export interface Picture extends Format {
  layers: readonly Layer[]
}

let atlas: Omit<AtlasFile, 'fonts'> = { groups: {}, frames: {}, slices: {} }
/** The pages of all groups; those that have not arrived are missing. */
const pages: (Texture | undefined)[] = []
const known = new Map<string, Picture>()

/** Makes every picture known by name and size; the pages themselves follow group by group. */
export async function loadAtlas(): Promise<AtlasFile> {
  const file = JSON.parse(await (await download('atlas.json')).text()) as AtlasFile
  atlas = file
  addPictures(pictureSizes(file))
  return file
}

/** Bytes of the pages of a group that have arrived. */
const arrived = new Map<AtlasPage, number>()

/** How much of a group's pages has arrived, from 0 to 1. */
export function arrivedShare(group: string): number {
  const pagesOfGroup = atlas.groups[group] ?? []
  const sum = (bytesOf: (page: AtlasPage) => number) => pagesOfGroup.reduce((bytes, page) => bytes + bytesOf(page), 0)
  return sum((page) => arrived.get(page) ?? 0) / sum(({ bytes }) => bytes)
}

/**
 * Loads the pages of one group and hands over each; the pictures of one that cannot be read leave their places empty.
 * They are decoded beside the main thread. What `meanwhile` does in that time comes before the first page is handed over.
 */
export async function loadPages(group: string, take: (page: TextureSource) => void, meanwhile?: () => Promise<void>): Promise<void> {
  const all = Object.values(atlas.groups).flat()
  const pagesOfGroup = atlas.groups[group] ?? []
  const files = pagesOfGroup.map((page) => download(page.image, (bytes) => arrived.set(page, bytes)))
  const sources = files.map((file, index) => decode(file, pagesOfGroup[index]!.image))
  // The browser still needs the main thread for a moment until it begins to decode.
  const ready = meanwhile && Promise.all(files).then(() => pause(50)).then(meanwhile)
  await Promise.all(sources.map(async (decoding, index) => {
    const source = await decoding
    await ready
    if (!source) return
    pages[all.indexOf(pagesOfGroup[index]!)] = new Texture({ source })
    take(source)
  }))
}

function pause(milliseconds: number): Promise<void> {
  return new Promise((done) => setTimeout(done, milliseconds))
}

/** Decoded and multiplied with its opacity, ready for the graphics card. */
async function decode(file: Promise<Blob>, name: string): Promise<ImageSource | undefined> {
  try {
    const bitmap = await createImageBitmap(await file, { premultiplyAlpha: 'premultiply' })
    return new ImageSource({ resource: bitmap, alphaMode: 'premultiplied-alpha', autoGenerateMipmaps: true, autoGarbageCollect: false })
  } catch (error) {
    console.error(`The page "${name}" could not be loaded`, error)
    return undefined
  }
}

/** A picture by its path, or null when there is none or its page has not arrived. Changed looks are made when first asked for. */
export function findPicture(path: string, look?: ChangedLook): Picture | null {
  const key = look ? `${look}:${path}` : path
  const found = known.get(key)
  if (found) return found
  const plain = look ? findPicture(path) : cutOut(path)
  const picture = plain && look ? changeLook(plain, look) : plain
  if (picture) known.set(key, picture)
  return picture
}

function cutOut(path: string): Picture | null {
  const frame = atlas.frames[path]
  if (!frame) return null
  const layers: Layer[] = []
  for (const { page, x, y, width, height, left, top, shownWidth, shownHeight } of layersOf(frame)) {
    const texture = pages[page]
    if (!texture) return null
    const { pixelWidth, pixelHeight } = texture.source
    layers.push({
      texture,
      cutout: {
        u: x / pixelWidth,
        v: y / pixelHeight,
        uWidth: width / pixelWidth,
        vHeight: height / pixelHeight,
        x: left,
        y: top,
        width: shownWidth,
        height: shownHeight,
      },
    })
  }
  return { width: frame[8]!, height: frame[9]!, borders: atlas.slices[path] ?? null, layers }
}
