import { box, drawing, figure, fitted, gradient, layer, layered, picture, type Drawing, type Layer, type Picture, type Tint } from '../draw'
import { mixed, palette as c } from '../palette'

// The screens of the modes besides the main stages. All of it lies below "mode/".

type Thing = readonly [name: string, x: number, floor: number, size: number, tint?: Tint]

function standing([name, x, floor, size, tint]: Thing): Layer {
  return fitted(figure(name, size, { resolution: 1.5, ...(tint && { tint }) }), x - size / 2, floor - size, size, size, { floor: true })
}

/** Beams of light from one point, within a box. */
function rays(x: number, y: number, length: number, count: number): string {
  const step = Math.PI / count
  return Array.from({ length: count }, (_, index) => {
    const corners = [2 * index * step, (2 * index + 1) * step].map((angle) => `${x + Math.cos(angle) * length} ${y + Math.sin(angle) * length}`)
    return `<path d="M${x} ${y}L${corners.join('L')}Z" fill="#fff" opacity=".16"/>`
  }).join('')
}

/** The modes by their stage types: sky, hill and what stands there. The monster comes to the right of the middle. */
const cards: Readonly<Record<number, { sky: readonly [string, string]; hill: string; things: readonly Thing[] }>> = {
  3: { sky: ['#ffb733', '#ffe08a'], hill: '#e8a53a', things: [['money-bag', 62, 224, 84], ['coin', 110, 238, 46], ['coin', 300, 236, 44]] },
  4: { sky: ['#7fd0f7', '#d3f2ff'], hill: '#8fd07a', things: [['sun-with-face', 56, 182, 84], ['sunflower', 92, 230, 62], ['sunflower', 302, 230, 52]] },
  5: { sky: ['#d98be8', '#f8d3f5'], hill: '#b778cf', things: [['sparkles', 62, 176, 74], ['crystal-ball', 92, 230, 66], ['sparkles', 302, 220, 40]] },
  6: { sky: ['#6d5bb0', '#9c86d6'], hill: '#564887', things: [['candle', 130, 236, 50], ['candle', 306, 236, 50]] },
  7: { sky: ['#8dbdf7', '#c9e4ff'], hill: '#8cc9a0', things: [['castle', 78, 232, 136], ['evergreen-tree', 304, 232, 60]] },
  8: { sky: ['#ff8a5c', '#ffc08a'], hill: '#8d4566', things: [['volcano', 76, 232, 130], ['fire', 306, 226, 48]] },
}

const width = 332
const height = 338

function cardOf(type: string): Picture {
  const { sky: [top, bottom], hill, things } = cards[Number(type)]!
  const dark = mixed(hill, '#1d1030', 0.55)
  const land = `<clipPath id="inside"><rect x="5" y="5" width="322" height="322" rx="25"/></clipPath><defs>${gradient('sky', top, bottom)}${gradient('hill', mixed(hill, '#ffffff', 0.12), mixed(hill, '#1d1030', 0.12))}</defs>`
    + box(0, 8, width, height - 8, 30, { fill: dark })
    + box(0, 0, width, height - 8, 30, { fill: dark })
    + `<g clip-path="url(#inside)"><rect width="332" height="338" fill="url(#sky)"/>${rays(206, 168, 360, 14)}<path d="M0 236C80 196 240 190 332 232V340H0Z" fill="url(#hill)"/></g>`
  const line = box(5, 5, 322, 320, 25, { fill: 'none', edge: c.white, line: 3 })
  return layered(`mode/card_${type}`, width, height, [
    layer(drawing(width, height, land, { resolution: 1.5 })),
    ...(type === '6' ? [layer(gate(), 16, 92)] : []),
    ...things.map(standing),
    layer(drawing(width, height, line, { resolution: 1.5 })),
  ])
}

/** A dark entrance with steps that lead down. */
function gate(): Drawing {
  const arch = (inset: number) => `M${inset} 150V${52}C${inset} ${22 + inset / 2} ${26 + inset / 2} ${inset} 52 ${inset}S${104 - inset} ${22 + inset / 2} ${104 - inset} 52V150Z`
  const steps = [104, 118, 132].map((y, index) => box(30 - index * 5, y, 44 + index * 10, 7, 3, { fill: '#8d79c9' })).join('')
  return drawing(104, 152, `<path d="${arch(0)}" fill="#2c2150"/><path d="${arch(5)}" fill="#b4a2ea"/><path d="${arch(15)}" fill="#2c2150"/>${steps}`, { resolution: 1.5 })
}

export function modeScreenPictures(): Picture[] {
  // Around what is to be done now.
  const now = drawing(96, 96, box(0, 0, 96, 96, 36, { fill: 'none', edge: c.white, line: 12 }) + box(2, 2, 92, 92, 34, { fill: 'none', edge: '#ffb01f', line: 8 }))
  return [...Object.keys(cards).map(cardOf), picture('mode/now', now, [40, 40, 40, 40])]
}
