// What the build leaves in dist/assets/atlas.json, for whoever draws the pictures or only needs their sizes.
// Lengths are design units (720 × 1440 to a screen) unless they say pixels; y grows downwards from the top-left corner.

export interface AtlasFile {
  /**
   * Pages by group, in the order in which the groups are to be loaded: "first" holds all that the first screen shows,
   * "next" the hall and the first fights; each of the others what is mostly on the screen together.
   */
  groups: Record<string, readonly AtlasPage[]>
  /** Where the pictures of the first group stand. */
  first: PicturePlaces
  /** File with the `PicturePlaces` of all others, which the first screen need not wait for. */
  others: string
  /** Font files by CSS family, "GameText" and "GameTitle": with the letters of the first screen, and with all. */
  fonts: Record<'first' | 'next', Record<string, string>>
}

export interface PicturePlaces {
  /** By the pictures' paths. */
  frames: Record<string, PictureLayers>
  /** Borders that keep their size when the picture is stretched: left, top, right, bottom. */
  slices: Record<string, readonly [number, number, number, number]>
}

export interface AtlasPage {
  /** File name beside atlas.json; it changes with the content, so it can be cached for ever. */
  image: string
  /** Size in pixels. */
  width: number
  height: number
  bytes: number
}

/**
 * A picture is one cut-out of a page or several drawn over each other, the lowest first, so that a ring or a star is
 * packed once and shown with many figures. Each layer is ten numbers, one after the other:
 *
 * page, x, y, width, height, scale, offsetX, offsetY, sourceWidth, sourceHeight
 *
 * - page counts through the pages of all groups; x, y, width and height are its pixels
 * - scale is pixels to a design unit: the layer is shown width / scale wide
 * - offsetX and offsetY place the layer's top-left corner in the whole picture
 * - sourceWidth and sourceHeight are the size of the whole picture, the same in all its layers
 */
export type PictureLayers = readonly number[]

export interface Layer {
  page: number
  /** The cut-out in pixels of its page. */
  x: number
  y: number
  width: number
  height: number
  /** Where it is shown in the whole picture. */
  left: number
  top: number
  shownWidth: number
  shownHeight: number
}

export function layersOf(picture: PictureLayers): Layer[] {
  const layers: Layer[] = []
  for (let at = 0; at < picture.length; at += 10) {
    const [page, x, y, width, height, scale, left, top] = picture.slice(at, at + 8) as [number, number, number, number, number, number, number, number]
    layers.push({ page, x, y, width, height, left, top, shownWidth: width / scale, shownHeight: height / scale })
  }
  return layers
}

/** The size of every picture, and how wide its lowest layer is seen, as the engine wants to be told. */
export function pictureSizes({ frames }: PicturePlaces): [string, { width: number; height: number; shownWidth: number }][] {
  return Object.entries(frames).map(([path, layers]) => [path, { width: layers[8], height: layers[9], shownWidth: layers[3] / layers[5] }])
}

/**
 * A number font is one picture for each character it has, under `numberFontPath(font, character)`.
 * All pictures of a font are equally high; a label draws them at its own size.
 */
export function numberFontPath(font: string, character: string): string {
  return `font/${font}/${character}`
}

export const numberFonts = ['fire', 'water', 'soil', 'poison', 'dark', 'light', 'crit', 'bleed', 'poisoning', 'burn'] as const
