// What pictures are made of. A drawing is SVG text, rasterised and packed once however many pictures show it.

export interface Drawing {
  /** What stands inside the <svg> element; lengths are design units. */
  svg: string
  width: number
  height: number
  /** Pixels to a design unit. */
  resolution: number
  /** Filled to its edges, which are repeated around it in the atlas, so that nothing else shines in. */
  solid: boolean
}

export interface Layer {
  drawing: Drawing
  x: number
  y: number
  scale: number
  /** Shows what is not empty as large as it fits into a box at (x, y), standing on its floor or in its middle. */
  fit?: { width: number; height: number; floor: boolean }
}

export type Borders = readonly [left: number, top: number, right: number, bottom: number]

export interface Picture {
  path: string
  width: number
  height: number
  layers: readonly Layer[]
  /** Borders that keep their size when the picture is stretched. */
  borders?: Borders
}

export function drawing(width: number, height: number, svg: string, options: Partial<Pick<Drawing, 'resolution' | 'solid'>> = {}): Drawing {
  return { svg, width, height, resolution: 2, solid: false, ...options }
}

export function picture(path: string, only: Drawing, borders?: Borders): Picture {
  const { width, height } = only
  return { path, width, height, layers: [{ drawing: only, x: 0, y: 0, scale: 1 }], ...(borders && { borders }) }
}

/** A picture of several drawings, the lowest first. */
export function layered(path: string, width: number, height: number, layers: readonly Layer[]): Picture {
  return { path, width, height, layers }
}

export function layer(drawing: Drawing, x = 0, y = 0, scale = 1): Layer {
  return { drawing, x, y, scale }
}

export type Tint = 'gold' | 'gray' | 'silver' | 'copper' | 'blue' | 'shadow' | 'white'

/** What is visible of a drawing, as large as it fits into a box. */
export function fitted(drawing: Drawing, x: number, y: number, width: number, height: number, { floor = false } = {}): Layer {
  return { drawing, x, y, scale: 1, fit: { width, height, floor } }
}

/** A figure of the icon set as part of a drawing; the build puts its outlines in. */
export function icon(name: string, x: number, y: number, size: number, { tint, turn = 0, flip = false }: { tint?: Tint; turn?: number; flip?: boolean } = {}): string {
  const middle = `${x + size / 2} ${y + size / 2}`
  const transform = `${turn ? `rotate(${turn} ${middle})` : ''}${flip ? `translate(${2 * x + size} 0) scale(-1 1)` : ''}`
  return `<g${transform ? ` transform="${transform}"` : ''}${tint ? ` filter="url(#tint-${tint})"` : ''}><icon name="${name}" x="${x}" y="${y}" size="${size}"/></g>`
}

/** A drawing of one figure alone. */
export function figure(name: string, size: number, options: { tint?: Tint; turn?: number; flip?: boolean; resolution?: number } = {}): Drawing {
  return drawing(size, size, icon(name, 0, 0, size, options), { resolution: options.resolution ?? 2 })
}

export interface BoxStyle {
  fill: string
  /** Colour and width of the line, which lies inside the box. */
  edge?: string
  line?: number
  opacity?: number
}

/** A box with round corners. */
export function box(x: number, y: number, width: number, height: number, round: number, { fill, edge, line = edge ? 4 : 0, opacity = 1 }: BoxStyle): string {
  const half = line / 2
  const stroke = edge ? ` stroke="${edge}" stroke-width="${line}"` : ''
  return `<rect x="${x + half}" y="${y + half}" width="${width - line}" height="${height - line}" rx="${Math.max(0, round - half)}" fill="${fill}" fill-opacity="${opacity}"${stroke}/>`
}

export function circle(x: number, y: number, radius: number, { fill, edge, line = edge ? 4 : 0, opacity = 1 }: BoxStyle): string {
  const stroke = edge ? ` stroke="${edge}" stroke-width="${line}"` : ''
  return `<circle cx="${x}" cy="${y}" r="${radius - line / 2}" fill="${fill}" fill-opacity="${opacity}"${stroke}/>`
}

export function path(outline: string, { fill, edge, line = edge ? 4 : 0, opacity = 1 }: BoxStyle): string {
  const stroke = edge ? ` stroke="${edge}" stroke-width="${line}" stroke-linejoin="round" stroke-linecap="round"` : ''
  return `<path d="${outline}" fill="${fill}" fill-opacity="${opacity}"${stroke}/>`
}

/** A text with a chunky line around it, its middle at x. */
export function text(words: string, x: number, baseline: number, size: number, { fill, edge, line = 0 }: BoxStyle): string {
  const common = `x="${x}" y="${baseline}" font-size="${size}" text-anchor="middle"`
  const outline = edge ? `<text ${common} fill="${edge}" stroke="${edge}" stroke-width="${line * 2}" stroke-linejoin="round">${words}</text>` : ''
  return `${outline}<text ${common} fill="${fill}">${words}</text>`
}

/** Colours from top to bottom, to be used as fill="url(#name)". */
export function gradient(name: string, ...colors: readonly string[]): string {
  const stops = colors.map((color, index) => `<stop offset="${index / (colors.length - 1)}" stop-color="${color}"/>`)
  return `<linearGradient id="${name}" x1="0" y1="0" x2="0" y2="1">${stops.join('')}</linearGradient>`
}

/** Light that fades from the middle to the edge. */
export function halo(name: string, color: string, middle = 1, bend = 0.5): string {
  const stops = [[0, middle], [bend, middle * 0.45], [1, 0]]
  return `<radialGradient id="${name}">${stops.map(([at, opacity]) => `<stop offset="${at}" stop-color="${color}" stop-opacity="${opacity}"/>`).join('')}</radialGradient>`
}

/** Corners of a star or a jagged burst. */
export function star(x: number, y: number, outer: number, inner: number, points: number, turn = -90): string {
  const corners = Array.from({ length: points * 2 }, (_, index) => {
    const angle = ((turn + (index * 180) / points) * Math.PI) / 180
    const radius = index % 2 === 0 ? outer : inner
    return `${round(x + Math.cos(angle) * radius)} ${round(y + Math.sin(angle) * radius)}`
  })
  return `M${corners.join('L')}Z`
}

export function round(value: number): number {
  return Math.round(value * 100) / 100
}

/** A shape with a hard line around everything that is seen of it. */
export function rimmed(shape: string, color: string, width: number): string {
  const filter = '<filter id="rim" x="-.3" y="-.3" width="1.6" height="1.6" color-interpolation-filters="sRGB">'
    // What is half seen, like the soft shine around a figure, has none.
    + '<feComponentTransfer in="SourceAlpha"><feFuncA type="linear" slope="8" intercept="-3.5"/></feComponentTransfer>'
    + `<feGaussianBlur stdDeviation="${round(width * 0.6)}"/><feComponentTransfer result="wide"><feFuncA type="linear" slope="14" intercept="-.4"/></feComponentTransfer>`
    + `<feFlood flood-color="${color}"/><feComposite in2="wide" operator="in"/><feMerge><feMergeNode/><feMergeNode in="SourceGraphic"/></feMerge></filter>`
  return `<defs>${filter}</defs><g filter="url(#rim)">${shape}</g>`
}
