// Makes dist/assets: all pictures packed into a few pages, their places in atlas.json, and the fonts.
// With --sheet it also draws all pictures with their paths into dist/art, to be looked at.
import { createHash } from 'node:crypto'
import { existsSync, mkdirSync, mkdtempSync, readFileSync, readdirSync, renameSync, rmSync, statSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { pathToFileURL } from 'node:url'
import type { Drawing, Picture } from './draw'
import { charactersInUse, compressFont, makeFont, titleFamily, type Typeface, typefaceNames } from './fonts'
import type { AtlasFile, AtlasPage, PictureLayers, PicturePlaces } from './format'
import { namesIn } from './namesIn'
import { makePages, type Placed } from './pages'
import { allPictures } from './pictures'
import { placeOf, rasterise, type Raster } from './raster'
import { drawSheets } from './sheet'
import { drawTabIcon } from './tabIcon'

const output = 'dist/assets'
/** The page asks for it by this name. */
const tabIcon = 'icon.png'
/** How drawings and letters become files: by these modules, and by packages whose versions stand in the lock file. */
const makers = [...namesIn('art').filter((file) => file.endsWith('.ts')).map((file) => `art/${file}`), 'package-lock.json']
/** Where the texts of the first screen stand. */
const firstTexts = ['src/app/main.ts', 'src/account/login', 'src/account/servers', 'src/account/texts', 'src/net', 'src/ui/fields.tsx', 'server/gameServers.ts', 'server/content/notice.dat']
/** Those that have titles. */
const firstTitles = ['src/account/texts/TextScreens.tsx', 'src/account/texts/PrivacyUI.ts', 'src/account/servers/SelectServer.tsx', 'src/app/prefabs/CommonTips.tsx']

/** What the last build was made from; each part is made anew only when its own inputs have changed. */
interface Stamps {
  pictures: string
  fonts: string
}

export async function buildArt({ sheet = false } = {}): Promise<void> {
  const groups = allPictures()
  const all = charactersInUse(['common', 'src', 'server'])
  const characters = {
    // An operator may have taken the notices away.
    first: { GameText: charactersInUse(firstTexts.filter((place) => existsSync(place))), GameTitle: charactersInUse(firstTitles) },
    next: { GameText: all, GameTitle: all },
  }
  const way = makers.map((file) => readFileSync(file, 'utf8'))
  const stamps: Stamps = { pictures: hash(JSON.stringify([way, groups])), fonts: hash(JSON.stringify([way, characters])) }
  const last = readLast()
  const hasPictures = !sheet && last?.stamps.pictures === stamps.pictures
  const hasFonts = last?.stamps.fonts === stamps.fonts
  if (hasPictures && hasFonts) return

  const start = Date.now()
  if (!hasPictures) console.log('Drawing pictures …')
  mkdirSync(output, { recursive: true })
  const pictures = hasPictures ? last.atlas : await buildPictures(groups, sheet)
  const fonts = hasFonts ? last.atlas.fonts : { first: await buildFonts(characters.first), next: await buildFonts(characters.next) }
  const atlas: AtlasFile = { ...pictures, fonts }
  write(join(output, 'atlas.json'), JSON.stringify(atlas))
  write(join(output, 'stamps.json'), JSON.stringify(stamps))
  removeOld(atlas)
  console.log(`Generated ${output}: ${Object.values(groups).flat().length} pictures, ${all.length} letters, ${((Date.now() - start) / 1000).toFixed(1)} s`)
}

async function buildFonts(characters: Record<Typeface, string>): Promise<Record<string, string>> {
  return Object.fromEntries(await Promise.all(typefaceNames.map(async (typeface) => {
    const font = await makeFont(typeface, characters[typeface])
    return [typeface, writeNamed(typeface, 'woff2', await compressFont(font, characters[typeface]))] as const
  })))
}

async function buildPictures(groups: Record<string, Picture[]>, sheet: boolean): Promise<Omit<AtlasFile, 'fonts'>> {
  const fontFolder = mkdtempSync(join(tmpdir(), 'fonts-'))
  const fontFiles = await writePictureFonts(fontFolder, groups, sheet)
  const atlasPages: AtlasFile['groups'] = {}
  const [first, others]: [PicturePlaces, PicturePlaces] = [{ frames: {}, slices: {} }, { frames: {}, slices: {} }]
  const placed = new Map<string, Placed>()
  const rasters = new Map<string, Raster>()
  let pageCount = 0
  for (const [group, pictures] of Object.entries(groups)) {
    const fresh = [...await rasteriseAll(pictures, rasters, fontFiles)]
    const made: AtlasPage[] = []
    // Plain colours are shown many times larger than they are: there every change would be seen.
    for (const solid of [true, false]) {
      const { pages, places } = await makePages(new Map(fresh.filter(([drawing]) => drawing.solid === solid)), solid)
      for (const place of places) placed.set(keyOf(place.drawing), { ...place, page: place.page + pageCount })
      pageCount += pages.length
      made.push(...pages.map(({ width, height, image }) => ({ image: writeNamed(group, 'webp', image), width, height, bytes: image.length })))
    }
    atlasPages[group] = made
    const { frames, slices } = group === 'first' ? first : others
    for (const picture of pictures) {
      if (first.frames[picture.path] ?? others.frames[picture.path]) throw new Error(`Two pictures are named "${picture.path}"`)
      frames[picture.path] = layersOf(picture, placed)
      if (picture.borders) slices[picture.path] = picture.borders
    }
  }
  write(join(output, tabIcon), await drawTabIcon())
  if (sheet) await drawSheets(groups, (drawing) => rasters.get(keyOf(drawing))!, fontFiles)
  rmSync(fontFolder, { recursive: true })
  return { groups: atlasPages, first, others: writeNamed('places', 'json', Buffer.from(JSON.stringify(others))) }
}

/** The fonts that drawings write with, as files: the rasteriser reads nothing else. */
async function writePictureFonts(folder: string, groups: Record<string, Picture[]>, sheet: boolean): Promise<string[]> {
  const drawings = Object.values(groups).flat().flatMap(({ layers }) => layers.map(({ drawing }) => drawing.svg))
  const texts = drawings.flatMap((svg) => [...svg.matchAll(/<text([^>]*)>([^<]*)/g)])
  const isTitle = ([, attributes]: RegExpExecArray) => attributes!.includes(titleFamily)
  const lettersOf = (found: RegExpExecArray[]) => found.map(([, , words]) => words!).join('')
  // The first one is for all who ask for none.
  const textLetters = lettersOf(texts.filter((text) => !isTitle(text))) + (sheet ? charactersInUse([]) : '0')
  const titleLetters = lettersOf(texts.filter(isTitle))
  return [
    write(join(folder, 'text.ttf'), await makeFont('GameText', textLetters)),
    ...(titleLetters ? [write(join(folder, 'title.ttf'), await makeFont('GameTitle', titleLetters))] : []),
  ]
}

function hash(content: string | Buffer): string {
  return createHash('sha256').update(content).digest('hex').slice(0, 12)
}

/** What the last build left, if all of it is still there. */
function readLast(): { atlas: AtlasFile; stamps: Stamps } | null {
  const [atlasFile, stampFile] = [join(output, 'atlas.json'), join(output, 'stamps.json')]
  if (!existsSync(atlasFile) || !existsSync(stampFile)) return null
  const atlas = JSON.parse(readFileSync(atlasFile, 'utf8')) as AtlasFile
  const stamps = JSON.parse(readFileSync(stampFile, 'utf8')) as Stamps
  // An older build may not have named all of them.
  return filesOf(atlas).every((file) => file && existsSync(join(output, file))) ? { atlas, stamps } : null
}

function filesOf({ groups, others, fonts }: AtlasFile): string[] {
  return [tabIcon, others, ...Object.values(groups).flat().map(({ image }) => image), ...Object.values(fonts).flatMap((files) => Object.values(files))]
}

/** Under another name first, so that nobody reads half a file. */
function write(file: string, content: string | Buffer): string {
  const draft = `${file}.${process.pid}`
  writeFileSync(draft, content)
  renameSync(draft, file)
  return file
}

function writeNamed(name: string, kind: string, content: Buffer): string {
  const file = `${name}-${hash(content)}.${kind}`
  write(join(output, file), content)
  return file
}

/** Leaves what is fresh: another build may be at work. */
function removeOld(atlas: AtlasFile): void {
  const current = new Set([...filesOf(atlas), 'atlas.json', 'stamps.json'])
  const tenMinutes = 600_000
  for (const file of readdirSync(output)) {
    const path = join(output, file)
    if (!current.has(file) && (statSync(path, { throwIfNoEntry: false })?.mtimeMs ?? 0) < Date.now() - tenMinutes) rmSync(path, { force: true })
  }
}

/** Drawings that look alike are one, whoever made them. */
function keyOf({ svg, width, height, resolution, solid }: Drawing): string {
  return `${width} ${height} ${resolution} ${solid} ${svg}`
}

/** Rasterises what no earlier group has. */
async function rasteriseAll(pictures: readonly Picture[], rasters: Map<string, Raster>, fontFiles: readonly string[]): Promise<Map<Drawing, Raster>> {
  const fresh = new Map<string, Drawing>()
  for (const { layers } of pictures) {
    for (const { drawing } of layers) if (!rasters.has(keyOf(drawing))) fresh.set(keyOf(drawing), drawing)
  }
  const waiting = fresh.entries()
  // Each takes the next one when it is done: more at once would be no quicker, and small servers lack the memory.
  await Promise.all([1, 2, 3, 4].map(async () => {
    for (const [key, drawing] of waiting) rasters.set(key, await rasterise(drawing, fontFiles))
  }))
  return new Map([...fresh].map(([key, drawing]) => [drawing, rasters.get(key)!]))
}

function layersOf({ width, height, layers }: Picture, placed: ReadonlyMap<string, Placed>): PictureLayers {
  return layers.flatMap((layer) => {
    const { page, raster, x, y } = placed.get(keyOf(layer.drawing))!
    const { left, top, resolution } = placeOf(layer, raster)
    const lengths = [left, top, width, height].map((value) => Math.round(value * 100) / 100)
    return [page, x, y, raster.width, raster.height, Number(resolution.toPrecision(5)), ...lengths]
  })
}

if (import.meta.url === pathToFileURL(process.argv[1] ?? '').href) await buildArt({ sheet: process.argv.includes('--sheet') })
