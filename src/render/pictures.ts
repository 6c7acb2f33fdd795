import { ImageSource, Texture, type TextureSource } from 'pixi.js'
import { type AtlasFile, type AtlasPage, layersOf, type PicturePlaces, pictureSizes } from '../../art/format'
import { addPictures } from '../engine/pictures'
import { download, pauseAfter } from './download'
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

let atlas: AtlasFile | null = null
const places: PicturePlaces = { frames: {}, slices: {} }
/** The pages of all groups; those that have not arrived are missing. */
const pages: (Texture | undefined)[] = []
const known = new Map<string, Picture>()

async function readFile<Content>(name: string): Promise<Content> {
  return JSON.parse(await (await download(name)).text()) as Content
}

/** Makes the pictures of the first group known by name and size; the pages themselves follow group by group. */
export async function loadAtlas(): Promise<AtlasFile> {
  atlas = await readFile<AtlasFile>('atlas.json')
  addPlaces(atlas.first)
  return atlas
}

/** Makes all others known. */
export async function loadPlaces(): Promise<void> {
  addPlaces(await readFile<PicturePlaces>(atlas!.others))
}

function addPlaces(more: PicturePlaces): void {
  Object.assign(places.frames, more.frames)
  Object.assign(places.slices, more.slices)
  addPictures(pictureSizes(more))
}

/** Bytes of the pages of a group that have arrived. */
const arrived = new Map<AtlasPage, number>()

/** How much of a group's pages has arrived, from 0 to 1. */
export function arrivedShare(group: string): number {
  const pagesOfGroup = atlas?.groups[group] ?? []
  const sum = (bytesOf: (page: AtlasPage) => number) => pagesOfGroup.reduce((bytes, page) => bytes + bytesOf(page), 0)
  return sum((page) => arrived.get(page) ?? 0) / sum(({ bytes }) => bytes)
}

export interface PageOptions {
  /** How the files are fetched. */
  fetchFile?: typeof download
  /** Runs while the pages are decoded, and comes before the first one is handed over. */
  meanwhile?: () => Promise<void>
}

/**
 * Loads the pages of one group and hands over each; the pictures of one that cannot be read leave their places empty.
 * They are decoded beside the main thread.
 */
export async function loadPages(group: string, take: (page: TextureSource) => void, { fetchFile = download, meanwhile }: PageOptions = {}): Promise<void> {
  const all = Object.values(atlas?.groups ?? {}).flat()
  const pagesOfGroup = atlas?.groups[group] ?? []
  const files = pagesOfGroup.map((page) => fetchFile(page.image, { tell: (bytes) => arrived.set(page, bytes) }))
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

/** Times that a page is asked for again when it cannot be read. */
const repeats = 3

/** Decoded and multiplied with its opacity, ready for the graphics card. A damaged file is fetched anew, and not from what the browser has kept. */
async function decode(file: Promise<Blob>, name: string, tries = 0): Promise<ImageSource | undefined> {
  try {
    const bitmap = await createImageBitmap(await file, { premultiplyAlpha: 'premultiply' })
    return new ImageSource({ resource: bitmap, alphaMode: 'premultiplied-alpha', autoGenerateMipmaps: true, autoGarbageCollect: false })
  } catch (error) {
    if (tries === repeats) {
      console.error(`The page "${name}" could not be loaded`, error)
      return undefined
    }
    await pauseAfter(tries)
    return decode(download(name, { cache: 'reload' }), name, tries + 1)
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
  const frame = places.frames[path]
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
  return { width: frame[8]!, height: frame[9]!, borders: places.slices[path] ?? null, layers }
}
