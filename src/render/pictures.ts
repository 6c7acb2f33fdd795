import type { Texture } from 'pixi.js'
import { type AtlasFile, layersOf, type PicturePlaces, pictureSizes } from '../../art/format'
import { addPictures } from '../engine/pictures'
import { download } from './download'
import { Page } from './Page'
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
/** All pages by their groups, in the order in which they are needed. */
export const pageGroups = new Map<string, readonly Page[]>()
let pages: Page[] = []
const known = new Map<string, Picture>()

/** One that arrives damaged is fetched anew, and not from what the browser has kept. */
async function readFile<Content>(name: string, cache?: RequestCache): Promise<Content> {
  const text = await (await download(name, { cache })).text()
  try {
    return JSON.parse(text) as Content
  } catch (error) {
    if (cache) throw error
    return readFile(name, 'reload')
  }
}

/** Makes the pages known, and the pictures of the first group by name and size. */
export async function loadAtlas(): Promise<AtlasFile> {
  atlas = await readFile<AtlasFile>('atlas.json')
  for (const [name, pagesOfGroup] of Object.entries(atlas.groups)) {
    const group: Page[] = []
    for (const place of pagesOfGroup) group.push(new Page(place, group))
    pageGroups.set(name, group)
  }
  pages = [...pageGroups.values()].flat()
  addPlaces(atlas.first)
  return atlas
}

/** Makes all other pictures known. */
export async function loadPlaces(): Promise<void> {
  addPlaces(await readFile<PicturePlaces>(atlas!.others))
}

function addPlaces(more: PicturePlaces): void {
  Object.assign(places.frames, more.frames)
  Object.assign(places.slices, more.slices)
  addPictures(pictureSizes(more))
}

/** How much of a group's pages has arrived, from 0 to 1. */
export function arrivedShare(group: string): number {
  const sum = (bytesOf: (page: Page) => number) => (pageGroups.get(group) ?? []).reduce((bytes, page) => bytes + bytesOf(page), 0)
  return sum(({ arrived }) => arrived) / sum(({ place }) => place.bytes)
}

/** A picture by its path, or null when there is none. */
export function findPicture(path: string): Picture | null {
  const found = known.get(path)
  if (found) return found
  const picture = cutOut(path)
  if (picture) known.set(path, picture)
  return picture
}

function cutOut(path: string): Picture | null {
  const frame = places.frames[path]
  if (!frame) return null
  const layers = layersOf(frame).map(({ page, x, y, width, height, left, top, shownWidth, shownHeight }): Layer => {
    const texture = pages[page]
    const { place } = texture
    return {
      texture,
      cutout: {
        u: x / place.width,
        v: y / place.height,
        uWidth: width / place.width,
        vHeight: height / place.height,
        x: left,
        y: top,
        width: shownWidth,
        height: shownHeight,
      },
    }
  })
  return { width: frame[8], height: frame[9], borders: places.slices[path] ?? null, layers }
}
