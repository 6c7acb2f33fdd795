import { ImageSource, Texture, type TextureSource } from 'pixi.js'
import { type AtlasFile, type AtlasPage, layersOf, pictureSizes } from '../../art/format'
import { addPictures } from '../engine/pictures'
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

let atlas: AtlasFile = { groups: {}, frames: {}, slices: {}, fonts: {} }
/** The pages of all groups; those that have not arrived are missing. */
const pages: (Texture | undefined)[] = []
const known = new Map<string, Picture>()

/** Seconds between two tries; the last ones repeat. */
const pauses = [1, 2, 5, 10]

/** Fetches a file whole. A network that fails, even half way, is asked again until the file is there. */
async function fetchFile<Content>(name: string, read: (response: Response) => Promise<Content>, tries = 0): Promise<Content> {
  try {
    const response = await fetch(name)
    if (!response.ok) throw new Error(`"${name}" could not be loaded: ${response.status}`)
    return await read(response)
  } catch (error) {
    console.warn(error)
    await new Promise((wait) => setTimeout(wait, pauses[Math.min(tries, pauses.length - 1)]! * 1000))
    return fetchFile(name, read, tries + 1)
  }
}

/** Makes every picture known by name and size; the pages themselves follow group by group. */
export async function loadAtlas(): Promise<AtlasFile> {
  atlas = await fetchFile('atlas.json', (response) => response.json() as Promise<AtlasFile>)
  addPictures(pictureSizes(atlas))
  return atlas
}

/** Loads the pages of one group; the pictures of one that cannot be read leave their places empty. */
export async function loadPages(group: string): Promise<TextureSource[]> {
  const all = Object.values(atlas.groups).flat()
  const loaded = await Promise.all((atlas.groups[group] ?? []).map(async (page) => {
    try {
      const source = await loadImage(page)
      pages[all.indexOf(page)] = new Texture({ source })
      return source
    } catch (error) {
      console.error(`The page "${page.image}" could not be loaded`, error)
      return null
    }
  }))
  return loaded.filter((source) => source !== null)
}

/** Decoded and multiplied with its opacity beside the main thread, ready for the graphics card. */
async function loadImage({ image }: AtlasPage): Promise<ImageSource> {
  const bitmap = await createImageBitmap(await fetchFile(image, (response) => response.blob()), { premultiplyAlpha: 'premultiply' })
  return new ImageSource({ resource: bitmap, alphaMode: 'premultiplied-alpha', autoGenerateMipmaps: true, autoGarbageCollect: false })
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
