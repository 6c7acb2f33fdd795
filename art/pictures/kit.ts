/*
 * Draws the parts of the interface as SVG text, each function returning one group of named
 * pictures. The way is the same throughout: helpers such as `raised` and `framed` put shapes into
 * a string, `drawing` gives that string a size, and `picture` a name and, for many, borders.
 * Within a string the later shape covers the earlier one, so the order of the parts is part of the
 * look. Gradients are found by their id, so a `url(#face)` needs the `face` gradient in the same
 * drawing. `kitPictures` gathers all groups.
 */
import { box, circle, drawing, figure, gradient, halo, icon, path, picture, round, star, type Borders, type Drawing, type Picture, type Tint } from '../draw'
import { palette as c } from '../palette'

// What every screen is built from. All of it lies below "ui/".

/** Face, shade and line of a button; the face is lighter at its top. */
const buttonColors = {
  primary: ['#ffb545', c.orange, c.orangeDark, c.orangeEdge],
  secondary: ['#6bb8ff', c.blue, c.blueDark, c.blueEdge],
  price: ['#8be055', c.green, c.greenDark, c.greenEdge],
  danger: ['#ff8a78', c.red, c.redDark, c.redEdge],
  quiet: ['#f2dcae', '#e6c88f', '#c79c5c', '#a5743a'],
  gold: ['#ffe995', '#ffd24a', '#d9961a', '#9c6408'],
  disabled: ['#cfcac0', c.gray, c.grayDark, c.grayEdge],
} as const

/**
 * `raised` takes these apart by position, so every list of colours has to keep this order.
 */
type Colors = readonly [light: string, face: string, shade: string, edge: string]

/** A raised box: a line around, the shade as its lower side, a gleam along its top. */
function raised(width: number, height: number, corner: number, [light, face, shade, edge]: Colors, isPressed = false): string {
  // Pressed, the box starts 4 lower but ends at the same height, so both states share one size. At
  // a height of 84 the face runs from 4 to 72, leaving 8 of shade and 4 of line below; pressed it
  // runs from 8 to 77, leaving 3 and 4.
  const [side, top] = isPressed ? [3, 8] : [8, 4]
  const faceHeight = height - top - side - 4
  // A pressed face gets the same colour twice and is therefore flat.
  return `<defs>${gradient('face', isPressed ? face : light, face)}</defs>`
    + box(0, isPressed ? 4 : 0, width, height - (isPressed ? 4 : 0), corner, { fill: shade, edge, line: 4 })
    + box(4, top, width - 8, faceHeight, corner - 4, { fill: 'url(#face)' })
    + (isPressed ? '' : box(14, top + 5, width - 28, 7, 3.5, { fill: c.white, opacity: 0.35 }))
}

function buttons(): Picture[] {
  // Each border is wider than the corner of 28, so the curve lies wholly inside it; the last has 8
  // more than the second, as much as the shade below the face.
  const borders: Borders = [32, 30, 32, 38]
  // The disabled button has no pressed picture, so seven colours give thirteen pictures.
  return Object.entries(buttonColors).flatMap(([name, colors]) => [
    picture(`ui/button/${name}`, drawing(96, 84, raised(96, 84, 28, colors)), borders),
    ...(name === 'disabled' ? [] : [picture(`ui/button/${name}_pressed`, drawing(96, 84, raised(96, 84, 28, colors, true)), borders)]),
  ])
}

const roundColors = { blue: buttonColors.secondary, orange: buttonColors.primary, green: buttonColors.price, red: buttonColors.danger, gray: buttonColors.disabled }

function roundButtons(): Picture[] {
  // A corner of 36 is half the width, which rounds the top and the bottom fully; without borders
  // the picture is meant for this one shape.
  return Object.entries(roundColors).map(([name, colors]) => picture(`ui/round/${name}`, drawing(72, 76, raised(72, 76, 36, colors))))
}

/** White signs with a brown line, for round buttons. */
function glyphs(): Picture[] {
  // Starts with an absolute move and closes itself, so several bars can be strung together in one
  // outline.
  const bar = (x: number, y: number, width: number, height: number) => `M${x} ${y}h${width}v${height}h${-width}z`
  // All outlines are drawn for a square of 44 with its middle at 22; the pause sign, from 12 to
  // 32, leaves 12 on both sides.
  const outlines: Record<string, string> = {
    pause: bar(12, 10, 7, 24) + bar(25, 10, 7, 24),
    plus: 'M18 9h8v9h9v8h-9v9h-8v-9h-9v-8h9z',
    close: 'M13 8L22 17L31 8L36 13L27 22L36 31L31 36L22 27L13 36L8 31L17 22L8 13Z',
    left: 'M29 8L34 13L25 22L34 31L29 36L14 22Z',
    right: 'M15 8L10 13L19 22L10 31L15 36L30 22Z',
    up: 'M8 29L13 34L22 25L31 34L36 29L22 14Z',
    down: 'M8 15L13 10L22 19L31 10L36 15L22 30Z',
    back: 'M20 8V16H28C34 16 37 20 37 26C37 32 33 35 27 35H16V28H27C29 28 30 27 30 25.500C30 24 29 23 27 23H20V31L7 19.500Z',
    home: 'M22 7L38 21H33V36H26V27H18V36H11V21H6Z',
    refresh: 'M22 8C27 8 31 10 33 13L37 9V21H25L29 17C27 15 25 14 22 14C17 14 14 18 14 22C14 26 17 30 22 30C25 30 27 29 29 26L35 29C32 34 27 36 22 36C14 36 8 30 8 22C8 14 14 8 22 8Z',
    gear: gear(22, 22, 15, 11, 8) + 'M22 17A5 5 0 1 0 22 27A5 5 0 1 0 22 17Z',
    list: bar(8, 10, 28, 6) + bar(8, 19, 28, 6) + bar(8, 28, 28, 6),
  }
  return Object.entries(outlines).map(([name, outline]) => {
    // The outline is painted twice: the white on top hides the inner half of the brown line, so
    // the sign keeps its full width. The even-odd rule leaves the hole of the gear open in that
    // second coat.
    return picture(`ui/glyph/${name}`, drawing(44, 44, path(outline, { fill: c.white, edge: c.ink, line: 7 }) + `<path d="${outline}" fill="${c.white}" fill-rule="evenodd"/>`))
  })
}

/**
 * Four corners make a tooth: up from the inner radius, along the outer one, and down again. Its
 * foot takes 0.64 of a step and its tip 0.4, so teeth narrow outwards and never touch.
 */
function gear(x: number, y: number, outer: number, inner: number, teeth: number): string {
  const corners = Array.from({ length: teeth }, (_, tooth) => {
    return [-0.32, -0.2, 0.2, 0.32].map((share, corner) => {
      // With 8 teeth a step is 45 degrees: the second corner of the first tooth lies at -0.2 of
      // it, -9 degrees, which gives about 36.8 and 19.7 around the middle of 22.
      const angle = ((tooth + share) / teeth) * 2 * Math.PI
      const radius = corner === 1 || corner === 2 ? outer : inner
      return `${round(x + Math.cos(angle) * radius)} ${round(y + Math.sin(angle) * radius)}`
    }).join('L')
  })
  return `M${corners.join('L')}Z`
}

/** Wood around a light field: `depth` is the visible lower side of the wood. */
function framed(size: number, fill: string, { corner = 36, line = 10, depth = 6 } = {}): string {
  // The wood above ends `depth` before the bottom, so that much of the dark box stays visible. For
  // a size of 108 the field then runs from 10 to 98 across and from 10 to 92 down.
  return box(0, depth, size, size - depth, corner, { fill: c.woodDark })
    + box(0, 0, size, size - depth, corner, { fill: c.wood })
    + box(3, 2, size - 6, size - depth - 6, corner - 3, { fill: c.woodLight, opacity: 0.45 })
    + box(5, 5, size - 10, size - depth - 10, corner - 5, { fill: c.wood })
    + box(line, line, size - line * 2, size - depth - line * 2, corner - line, { fill })
}

/**
 * Borders exceed the corner radius throughout, and those of framed pictures have 6 more at the
 * bottom for the visible wood. Pictures that replace each other, such as the two cards or the two
 * rows, share size and borders, so nothing shifts when they are swapped.
 */
function panels(): Picture[] {
  return [
    picture('ui/panel', drawing(108, 108, framed(108, c.cream)), [44, 44, 44, 50]),
    picture('ui/board', drawing(96, 96, framed(96, c.sand, { corner: 28 })), [36, 36, 36, 42]),
    // Lies in a panel and holds what belongs together.
    picture('ui/inset', drawing(64, 64, box(0, 0, 64, 64, 20, { fill: '#eed6a3' }) + box(0, 3, 64, 61, 20, { fill: '#f8e4ba' })), [24, 24, 24, 24]),
    picture('ui/card', drawing(72, 72, box(0, 0, 72, 72, 20, { fill: c.cream, edge: c.creamEdge, line: 5 })), [28, 28, 28, 28]),
    picture('ui/card_selected', drawing(72, 72, box(0, 0, 72, 72, 20, { fill: '#fffdf4', edge: c.orange, line: 6 })), [28, 28, 28, 28]),
    picture('ui/row', drawing(72, 72, box(0, 3, 72, 69, 18, { fill: '#e3bd80' }) + box(0, 0, 72, 69, 18, { fill: '#fffaf0', edge: '#ecca92', line: 3 })), [26, 26, 26, 28]),
    picture('ui/row_done', drawing(72, 72, box(0, 0, 72, 69, 18, { fill: '#eadcc2', edge: '#d8c39c', line: 3 })), [26, 26, 26, 28]),
    picture('ui/slot', drawing(72, 72, box(0, 0, 72, 72, 20, { fill: 'none', edge: c.creamEdge, line: 4 }) + box(0, 0, 72, 72, 20, { fill: c.white, opacity: 0.28 })), [28, 28, 28, 28]),
    picture('ui/pill', drawing(64, 58, box(0, 0, 64, 58, 29, { fill: c.slate, edge: c.slateEdge, line: 4, opacity: 0.94 })), [29, 28, 29, 28]),
    picture('ui/tip', drawing(64, 64, box(0, 0, 64, 64, 24, { fill: '#2c1d12', opacity: 0.82 })), [28, 28, 28, 28]),
    picture('ui/input', drawing(64, 64, box(0, 0, 64, 64, 18, { fill: '#d9b77f' }) + box(3, 5, 58, 56, 15, { fill: '#fffdf6' })), [24, 24, 24, 24]),
    picture('ui/bubble', drawing(64, 64, box(0, 0, 64, 64, 24, { fill: c.white, edge: c.ink, line: 4 })), [28, 28, 28, 28]),
    // Its upper edge covers the bubble's line.
    picture('ui/bubble_tail', drawing(32, 24, path('M3 -4L14 20L29 -4', { fill: c.white, edge: c.ink, line: 4 }) + `<path d="M5 -2H27L15 16Z" fill="${c.white}"/>`)),
    // Lies over the left border of a panel, whose words come from there.
    picture('ui/panel_tail', drawing(42, 44, path('M44 4L4 24L44 38', { fill: c.cream, edge: c.wood, line: 8 }) + `<path d="M34 15L18 24L34 30H44V15Z" fill="${c.cream}"/>`)),
    // Its ring stands 20 inside, around what it shows.
    picture('ui/golden_frame', goldenFrame(), [46, 46, 46, 46]),
    picture('ui/ribbon', ribbon(), [66, 40, 66, 40]),
  ]
}

function goldenFrame(): Drawing {
  // The stroke lies half inside and half outside of `inset`; the radius shrinks with it, so all
  // rings keep the same centres for their corners.
  const ring = (inset: number, color: string, width: number, opacity = 1) => {
    const size = 96 - inset * 2
    return `<rect x="${inset}" y="${inset}" width="${size}" height="${size}" rx="${44 - inset}" fill="none" stroke="${color}" stroke-width="${width}" stroke-opacity="${opacity}"/>`
  }
  // Nine rings, 2 apart but 3 wide, overlap and leave no gaps; their opacity climbs from 0.02
  // outside to 0.38 at the gold.
  const glow = Array.from({ length: 9 }, (_, step) => ring(2 + step * 2, '#ffc93c', 3, 0.02 + step * 0.045)).join('')
  // The dark ring of 10 shows 1.5 on either side of the gold of 7.
  return drawing(96, 96, glow + ring(18, c.goldEdge, 10) + ring(18, '#ffc93c', 7) + ring(17, '#fff2b0', 2.5))
}

/** The title of a panel lies on it; its ends are folded back. */
function ribbon(): Drawing {
  const edge = '#a3312a'
  // `flip` goes straight into the tag, so it is either empty or starts with a space.
  const end = (flip: string) => `<g${flip}>${path('M6 26L50 26L50 82L6 82L20 54Z', { fill: '#d9473c', edge, line: 4 })}${path('M34 74L50 74L50 84Z', { fill: '#8d2620', edge, line: 3 })}</g>`
  // Mirroring turns x into 160 - x, so the left end from 6 to 50 becomes the right one from 110 to
  // 154. The middle comes last, as it has to cover the inner parts of both.
  return drawing(160, 90, `<defs>${gradient('face', '#ff8468', '#f4604f')}</defs>`
    + end('') + end(' transform="translate(160 0) scale(-1 1)"')
    + box(32, 4, 96, 72, 14, { fill: 'url(#face)', edge, line: 4 })
    + box(42, 11, 76, 6, 3, { fill: c.white, opacity: 0.35 }))
}

function bars(): Picture[] {
  const fill = (light: string, dark: string) => drawing(28, 20, `<defs>${gradient('face', light, dark)}</defs>${box(0, 0, 28, 20, 10, { fill: 'url(#face)' })}${box(7, 4, 14, 4, 2, { fill: c.white, opacity: 0.45 })}`)
  // Typed as plain lists, not pairs, so the compiler can't tell that both colours are there: each
  // entry needs two.
  const fills = { green: ['#7df08a', '#43cf55'], red: ['#ff8379', '#f4494f'], blue: ['#86e2ff', '#3fbdf5'], orange: ['#ffc663', '#ff9424'], gold: ['#ffe680', '#ffc021'], purple: ['#d9a3ff', '#ad62ee'], white: ['#ffffff', '#f1ece4'] }
  // The borders of a back are 4 more than those of a bar too, 14 and 13 against 10 and 9, so both
  // keep a middle of 8 by 2.
  return [
    // The back is 4 larger on each side than the bar in it.
    picture('ui/bar/back', drawing(36, 28, box(0, 0, 36, 28, 14, { fill: c.barBack })), [14, 13, 14, 13]),
    picture('ui/bar/back_slate', drawing(36, 28, box(0, 0, 36, 28, 14, { fill: c.slateDark, edge: c.slateEdge, line: 3 })), [14, 13, 14, 13]),
    picture('ui/bar/back_light', drawing(36, 28, box(0, 0, 36, 28, 14, { fill: '#cfa76a' }) + box(2, 3, 32, 23, 12, { fill: '#b98d50' })), [14, 13, 14, 13]),
    ...Object.entries(fills).map(([name, [light, dark]]) => picture(`ui/bar/${name}`, fill(light!, dark!), [10, 9, 10, 9])),
  ]
}

function tabs(): Picture[] {
  // Taller than the picture on purpose: its lower corners begin at 74 or below, so the cut at 72
  // leaves straight sides and no line at the bottom.
  const tab = (fill: string, edge: string, top: number) => box(0, top, 80, 96, 22, { fill, edge, line: 4 })
  // An inner svg clips what reaches beyond it, which a group would not do.
  const cut = (content: string) => `<svg x="0" y="0" width="80" height="72" viewBox="0 0 80 72">${content}</svg>`
  // The unselected tab starts 8 lower in a picture of the same size, so the selected one rises
  // above it.
  return [
    picture('ui/tab', drawing(80, 72, cut(tab('#ebc896', '#a9723a', 8))), [30, 34, 30, 10]),
    picture('ui/tab_selected', drawing(80, 72, cut(tab(c.cream, c.wood, 0))), [30, 30, 30, 10]),
    picture('ui/switch_on', drawing(84, 48, box(0, 0, 84, 48, 24, { fill: c.green, edge: c.greenEdge, line: 4 }) + circle(60, 23, 19, { fill: c.white, edge: '#e6e0d2', line: 3 }))),
    picture('ui/switch_off', drawing(84, 48, box(0, 0, 84, 48, 24, { fill: c.gray, edge: c.grayEdge, line: 4 }) + circle(24, 23, 19, { fill: c.white, edge: '#e6e0d2', line: 3 }))),
    picture('ui/check_off', drawing(44, 44, box(2, 2, 40, 40, 12, { fill: '#fffdf6', edge: '#c99a58', line: 4 }))),
    picture('ui/check_on', drawing(44, 44, box(2, 2, 40, 40, 12, { fill: '#fffdf6', edge: '#c99a58', line: 4 }) + path('M11 22L19 30L34 12', { fill: 'none', edge: c.greenDark, line: 7 }))),
  ]
}

function tags(): Picture[] {
  const colors = { red: buttonColors.danger, green: buttonColors.price, blue: buttonColors.secondary, orange: buttonColors.primary, purple: ['#d49bf8', '#b96be6', '#9a4cc9', '#7433a0'], gray: buttonColors.disabled } as const
  // Only face and line are used; light and shade are skipped by position.
  return Object.entries(colors).map(([name, [, face, , edge]]) => picture(`ui/tag/${name}`, drawing(48, 34, box(0, 0, 48, 34, 12, { fill: face, edge, line: 3 }) + box(8, 5, 32, 4, 2, { fill: c.white, opacity: 0.3 })), [16, 14, 16, 14]))
}

function signs(): Picture[] {
  const dot = '<defs><radialGradient id="dot" cx=".4" cy=".3"><stop offset="0" stop-color="#ff8d80"/><stop offset="1" stop-color="#f0322f"/></radialGradient></defs>'
  // One shape for three stars, so a full one covers an empty one.
  const starShape = star(24, 26, 21, 10.5, 5)
  // Cross and tick are drawn twice, a wide stroke below a narrow one: 13 under 7 leaves an edge of
  // 3.
  return [
    picture('ui/close', drawing(64, 68, raised(64, 68, 32, buttonColors.danger) + path('M22 20L42 40M42 20L22 40', { fill: 'none', edge: c.redEdge, line: 13 }) + path('M22 20L42 40M42 20L22 40', { fill: 'none', edge: c.white, line: 7 }))),
    picture('ui/red_dot', drawing(30, 30, dot + circle(15, 15, 15, { fill: c.white }) + circle(15, 15, 12, { fill: 'url(#dot)' }))),
    picture('ui/lock', figure('locked', 48)),
    picture('ui/star_legend', drawing(48, 48, `<defs>${gradient('face', '#ffffff', '#ff8ad8')}</defs>` + path(starShape, { fill: 'url(#face)', edge: '#7a2fb0', line: 3.5 }))),
    picture('ui/star', drawing(48, 48, `<defs>${gradient('face', '#fff08a', '#ffbe1f')}</defs>` + path(starShape, { fill: 'url(#face)', edge: c.goldEdge, line: 4 }))),
    picture('ui/star_empty', drawing(48, 48, path(starShape, { fill: '#cdb898', edge: '#94805f', line: 4 }))),
    picture('ui/tick', drawing(56, 56, path('M10 30L23 43L46 14', { fill: 'none', edge: c.white, line: 18 }) + path('M10 30L23 43L46 14', { fill: 'none', edge: c.greenDark, line: 11 }))),
    // The way of a finger, from left to right.
    picture('ui/trail', drawing(100, 36, `<defs><linearGradient id="trail"><stop offset="0" stop-color="${c.orange}" stop-opacity="0"/><stop offset="1" stop-color="${c.orange}"/></linearGradient></defs><path d="M0 18L84 3A15 15 0 0 1 84 33Z" fill="url(#trail)"/>`)),
    picture('ui/finger', finger()),
  ]
}

/** Light and shade; white ones take any colour. */
function lights(): Picture[] {
  // A wedge of 0.22 radians, about 13 degrees, while the rays follow every 30, so gaps remain. The
  // gradient is measured in the drawing's own units; otherwise each ray would fade around the
  // middle of its own box.
  const ray = (turn: number) => `<path d="M100 100L${round(100 + Math.cos(turn - 0.11) * 98)} ${round(100 + Math.sin(turn - 0.11) * 98)}L${round(100 + Math.cos(turn + 0.11) * 98)} ${round(100 + Math.sin(turn + 0.11) * 98)}Z" fill="url(#ray)"/>`
  return [
    picture('ui/white', drawing(8, 8, `<rect width="8" height="8" fill="${c.white}"/>`, { solid: true })),
    picture('ui/shadow', drawing(80, 24, `<defs>${halo('soft', '#1c2a12', 0.5, 0.72)}</defs><ellipse cx="40" cy="12" rx="40" ry="12" fill="url(#soft)"/>`)),
    picture('ui/glow', drawing(128, 128, `<defs>${halo('soft', c.white, 1, 0.45)}</defs><circle cx="64" cy="64" r="64" fill="url(#soft)"/>`, { resolution: 1 })),
    picture('ui/rays', drawing(200, 200, `<defs><radialGradient id="ray" gradientUnits="userSpaceOnUse" cx="100" cy="100" r="98"><stop offset="0" stop-color="#fff" stop-opacity=".9"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></radialGradient></defs>${Array.from({ length: 12 }, (_, index) => ray((index * Math.PI) / 6)).join('')}`)),
    picture('ui/ring', drawing(96, 96, circle(48, 48, 47, { fill: 'none', edge: c.white, line: 5 }))),
    picture('ui/spark', drawing(40, 40, `<path d="M20 1C21 14 26 19 39 20C26 21 21 26 20 39C19 26 14 21 1 20C14 19 19 14 20 1Z" fill="${c.white}"/>`)),
    picture('ui/dot', drawing(20, 20, circle(10, 10, 9, { fill: c.white }))),
  ]
}

/** A white edge sets it off from whatever it points at. */
function finger(): Drawing {
  const hand = (x: number, y: number, tint?: Tint) => icon('backhand-index-pointing-up', x, y, 92, { turn: -20, ...(tint && { tint }) })
  // Twelve white copies, shifted by 3.5 in all directions, add up to an even edge; the start at 5
  // leaves room for the shift.
  const edge = Array.from({ length: 12 }, (_, step) => (step * Math.PI) / 6).map((angle) => hand(5 + 3.5 * Math.cos(angle), 5 + 3.5 * Math.sin(angle), 'white'))
  return drawing(102, 102, edge.join('') + hand(5, 5))
}

/**
 * A new group of pictures has to be added here to be handed out.
 */
export function kitPictures(): Picture[] {
  return [...panels(), ...buttons(), ...roundButtons(), ...glyphs(), ...bars(), ...tabs(), ...tags(), ...signs(), ...lights()]
}
