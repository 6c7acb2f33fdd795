// The font packages come in a hundred files of some letters each. This joins such files into one font.

interface SourceFont {
  /**
   * By four-letter tag. These are views into the file's own bytes, so a table has to be copied
   * before it is changed.
   */
  tables: Map<string, Buffer>
  /** Outline of each glyph by its number. */
  glyphs: Buffer[]
  /** Width and left side of each glyph. */
  metrics: Buffer[]
  /** Glyph number by character code. */
  characters: Map<number, number>
}

/** One TrueType font with the letters of all given ones, which must be parts of the same typeface. */
export function mergeFonts(files: readonly Buffer[]): Buffer {
  // At least one file is needed: the first also gives the tables that are not joined, such as the
  // names.
  const fonts = files.map(readFont)
  const glyphs = [fonts[0].glyphs[0]]
  const metrics = [fonts[0].metrics[0]]
  const characters = new Map<number, number>()
  for (const font of fonts) {
    // Glyph 0 stands for missing letters; only the first font's is kept.
    const shift = glyphs.length - 1
    // If the first font has 5 glyphs, shift is 4 for the second, whose glyph 1 becomes 5. Metrics
    // are added in the same order, since both lists share one numbering.
    font.glyphs.slice(1).forEach((outline) => glyphs.push(moveParts(outline, shift)))
    metrics.push(...font.metrics.slice(1))
    // Codes that lead to glyph 0 are left out; where two fonts have the same code, the later one
    // wins.
    for (const [code, glyph] of font.characters) if (glyph > 0) characters.set(code, glyph + shift)
  }

  const { tables } = fonts[0]
  const head = Buffer.from(tables.get('head')!)
  // Says that the glyph offsets are 32 bits wide, as writeOffsets makes them, whatever the first
  // font had.
  head.writeInt16BE(1, 50)
  const hhea = Buffer.from(tables.get('hhea')!)
  // All glyphs have a full entry of width and side in the joined metrics.
  hhea.writeUInt16BE(glyphs.length, 34)
  const post = Buffer.alloc(32)
  // Version 3 holds no glyph names, so none have to be renumbered.
  post.writeUInt32BE(0x00030000, 0)
  // Ordered by tag, as the font format demands of its directory; writeFont keeps the order given
  // here.
  return writeFont(new Map([
    ['OS/2', tables.get('OS/2')!],
    ['cmap', writeCharacters(characters)],
    ['glyf', Buffer.concat(glyphs)],
    ['head', head],
    ['hhea', hhea],
    ['hmtx', Buffer.concat(metrics)],
    ['loca', writeOffsets(glyphs)],
    ['maxp', writeLimits(fonts, glyphs.length)],
    ['name', tables.get('name')!],
    ['post', post],
  ]))
}

function readFont(file: Buffer): SourceFont {
  const tables = new Map<string, Buffer>()
  for (let index = 0; index < file.readUInt16BE(4); index++) {
    const at = 12 + index * 16
    const start = file.readUInt32BE(at + 8)
    tables.set(file.toString('latin1', at, at + 4), file.subarray(start, start + file.readUInt32BE(at + 12)))
  }
  const [loca, glyf, hmtx] = [tables.get('loca')!, tables.get('glyf')!, tables.get('hmtx')!]
  const isLong = tables.get('head')!.readInt16BE(50) === 1
  // Short offsets are stored halved: 50 means byte 100.
  const offset = (glyph: number) => (isLong ? loca.readUInt32BE(glyph * 4) : loca.readUInt16BE(glyph * 2) * 2)
  const fullMetrics = tables.get('hhea')!.readUInt16BE(34)
  const glyphs: Buffer[] = []
  const metrics: Buffer[] = []
  for (let glyph = 0; glyph < tables.get('maxp')!.readUInt16BE(4); glyph++) {
    glyphs.push(padded(glyf.subarray(offset(glyph), offset(glyph + 1))))
    const metric = Buffer.alloc(4)
    // Glyphs past the full entries share the last width and have only a side of their own. With 3
    // full entries, glyph 5 takes its width from byte 8 and its side from byte 16.
    hmtx.copy(metric, 0, Math.min(glyph, fullMetrics - 1) * 4, Math.min(glyph, fullMetrics - 1) * 4 + 2)
    const side = glyph < fullMetrics ? glyph * 4 + 2 : fullMetrics * 4 + (glyph - fullMetrics) * 2
    hmtx.copy(metric, 2, side, side + 2)
    metrics.push(metric)
  }
  return { tables, glyphs, metrics, characters: readCharacters(tables.get('cmap')!) }
}

function readCharacters(cmap: Buffer): Map<number, number> {
  const characters = new Map<number, number>()
  for (let index = 0; index < cmap.readUInt16BE(2); index++) {
    const table = cmap.subarray(cmap.readUInt32BE(4 + index * 8 + 4))
    const format = table.readUInt16BE(0)
    // Only formats 4 and 12 are read; others are passed over.
    if (format === 4) readShortRanges(table, characters)
    if (format !== 12) continue
    for (let group = 0; group < table.readUInt32BE(12); group++) {
      const [first, last, glyph] = [0, 4, 8].map((at) => table.readUInt32BE(16 + group * 12 + at)) as [number, number, number]
      for (let code = first; code <= last; code++) characters.set(code, glyph + code - first)
    }
  }
  return characters
}

function readShortRanges(table: Buffer, characters: Map<number, number>): void {
  // Bytes in each of four parallel lists: last codes, first codes, deltas, jumps. Two spare bytes
  // follow the first list, so with size 8 they begin at 14, 24, 32 and 40.
  const size = table.readUInt16BE(6)
  for (let at = 14; at < 14 + size; at += 2) {
    const last = table.readUInt16BE(at)
    const first = table.readUInt16BE(at + size + 2)
    const delta = table.readUInt16BE(at + size * 2 + 2)
    const place = at + size * 3 + 2
    const jump = table.readUInt16BE(place)
    // 0xffff only closes the list of ranges.
    for (let code = first; code <= last && code < 0xffff; code++) {
      // A jump counts from the place where it is stored itself.
      const listed = jump === 0 ? code : table.readUInt16BE(place + jump + (code - first) * 2)
      // The sum wraps at 65536: code 65 with delta 65500 gives glyph 29. A listed 0 means missing
      // and must not get the delta.
      if (jump === 0 || listed > 0) characters.set(code, (listed + delta) & 0xffff)
    }
  }
}

/** A glyph made of other glyphs names them by their numbers, which have changed. */
function moveParts(outline: Buffer, shift: number): Buffer {
  // A negative contour count marks a glyph made of parts; an empty outline, like that of a space,
  // has no count to read.
  if (outline.length === 0 || outline.readInt16BE(0) >= 0) return outline
  const moved = Buffer.from(outline)
  for (let at = 10, more = true; more;) {
    const flags = moved.readUInt16BE(at)
    moved.writeUInt16BE(moved.readUInt16BE(at + 2) + shift, at + 2)
    const [hasWords, hasScale, hasTwoScales, hasMatrix] = [1, 8, 0x40, 0x80].map((bit) => (flags & bit) !== 0)
    // Skips flags, glyph number, offsets and scaling: flags 0x29 mean 4 + 4 + 2, so the next part
    // is 10 bytes on.
    at += 4 + (hasWords ? 4 : 2) + (hasScale ? 2 : hasTwoScales ? 4 : hasMatrix ? 8 : 0)
    more = (flags & 0x20) !== 0
  }
  return moved
}

function writeCharacters(characters: ReadonlyMap<number, number>): Buffer {
  // Format 12 wants its ranges in ascending order; here each character is a range of its own.
  const sorted = [...characters].sort(([a], [b]) => a - b)
  const table = Buffer.alloc(12 + 16 + sorted.length * 12)
  // One table for Windows (3) with all of Unicode (10), in the format of plain ranges (12).
  const header = [0, 1, 3, 10, 0, 12, 12, 0]
  header.forEach((value, index) => table.writeUInt16BE(value, index * 2))
  // The length leaves out the 12 bytes before the subtable.
  table.writeUInt32BE(16 + sorted.length * 12, 16)
  table.writeUInt32BE(sorted.length, 24)
  sorted.forEach(([code, glyph], index) => {
    const values = [code, code, glyph]
    values.forEach((value, place) => table.writeUInt32BE(value, 28 + index * 12 + place * 4))
  })
  return table
}

/**
 * Has one entry more than there are glyphs, so that the last one has an end too: lengths 40, 0, 24
 * give 0, 40, 40, 64.
 */
function writeOffsets(glyphs: readonly Buffer[]): Buffer {
  const loca = Buffer.alloc((glyphs.length + 1) * 4)
  let end = 0
  glyphs.forEach((outline, index) => {
    end += outline.length
    loca.writeUInt32BE(end, (index + 1) * 4)
  })
  return loca
}

function writeLimits(fonts: readonly SourceFont[], glyphCount: number): Buffer {
  const limits = Buffer.from(fonts[0].tables.get('maxp')!)
  // The fields after the glyph count are limits, so the largest of all fonts holds for the joined
  // one.
  for (let at = 6; at + 2 <= limits.length; at += 2) {
    limits.writeUInt16BE(Math.max(...fonts.map(({ tables }) => tables.get('maxp')!.readUInt16BE(at))), at)
  }
  limits.writeUInt16BE(glyphCount, 4)
  return limits
}

function writeFont(tables: ReadonlyMap<string, Buffer>): Buffer {
  const directory = Buffer.alloc(12 + tables.size * 16)
  const power = Math.floor(Math.log2(tables.size))
  directory.writeUInt32BE(0x00010000, 0)
  // Numbers for a binary search of the directory: ten tables give 10, 128, 3, 32.
  const search = [tables.size, 16 << power, power, (tables.size - (1 << power)) * 16]
  search.forEach((value, index) => directory.writeUInt16BE(value, 4 + index * 2))
  let start = directory.length
  const bodies = [...tables].map(([tag, table], index) => {
    const at = 12 + index * 16
    directory.write(tag, at, 'latin1')
    directory.writeUInt32BE(checksum(padded(table)), at + 4)
    directory.writeUInt32BE(start, at + 8)
    // The true length, though the next table begins only after the padding.
    directory.writeUInt32BE(table.length, at + 12)
    start += padded(table).length
    return padded(table)
  })
  return Buffer.concat([directory, ...bodies])
}

function checksum(table: Buffer): number {
  let sum = 0
  // Reads whole words, so callers pad first; the shift keeps the sum within 32 unsigned bits.
  for (let at = 0; at < table.length; at += 4) sum = (sum + table.readUInt32BE(at)) >>> 0
  return sum
}

/** Tables and outlines begin at multiples of four. */
function padded(part: Buffer): Buffer {
  return part.length % 4 === 0 ? part : Buffer.concat([part, Buffer.alloc(4 - (part.length % 4))])
}
