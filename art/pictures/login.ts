/*
 * Draws the login screen: sky, hills, castle, cloud, logo, age sign and the lamps of the servers.
 * Most of it is SVG text turned into a drawing, while the hills are a stack of layers with trees
 * set in front of the land. loginPictures gathers it all under the login paths; cloudOf is
 * exported as well and takes its colour from the caller.
 */
import { box, circle, drawing, fitted, figure, gradient, layer, layered, path, picture, star, text, type Drawing, type Layer, type Picture } from '../draw'
import { titleFamily } from '../fonts'
import { palette as c } from '../palette'

// The first screen: the game's name, and the land that is defended. All of it lies below "login/".

/** Fat letters with a gleam, a brown line and a white edge around all of them. */
function logo(): Drawing {
  const letters = [['三', 96, 178, -7], ['萌', 244, 166, 4], ['成', 398, 172, -4], ['阵', 548, 168, 6]] as const
  const written = (style: string, dy = 0) => letters.map(([letter, x, y, turn]) => {
    // The turning point leaves dy out, so a shifted copy turns about the same point as the letter
    // it belongs to and keeps to its tilt. The style is a run of SVG attributes, not CSS, and the
    // family stands in double quotes, so it must not contain any.
    return `<text x="${x}" y="${y + dy}" font-family="${titleFamily}" font-size="172" text-anchor="middle" transform="rotate(${turn} ${x} ${y - 60})" stroke-linejoin="round" ${style}>${letter}</text>`
  }).join('')
  const stroke = (color: string, width: number) => `fill="${color}" stroke="${color}" stroke-width="${width}"`
  // Painted from the widest stroke to the narrowest, since a wider one on top would hide the rest.
  // A stroke lies half outside the letter: 46 gives 23, 30 gives 15 and 9 gives 4.5, which leaves
  // 8 of white and 10.5 of brown showing. The copies moved down by 8 and 5 give the letters their
  // thickness.
  return drawing(644, 240, `<defs>${gradient('face', '#fff3a0', '#ffd23a', '#ff9d1f')}</defs>`
    + written(stroke('#3c2412', 46), 8)
    + written(stroke(c.white, 46))
    + written(stroke('#8a3b12', 30), 5)
    + written(stroke('#a9481a', 30))
    + written(`fill="url(#face)" stroke="url(#face)" stroke-width="9"`)
    + written('fill="none" stroke="#fffbe0" stroke-width="2.5" opacity=".75"', -2), { resolution: 1.5 })
}

export function cloudOf(color: string): Drawing {
  return drawing(180, 90, path('M38 82C14 82 6 64 14 50C18 38 32 34 42 38C46 16 78 6 98 22C110 12 136 18 138 38C160 34 176 50 170 66C166 78 154 82 144 82Z', { fill: color, opacity: 0.85 }))
}

/** Hills before the sky, wider than any window. */
function hills(): Layer[] {
  const far = '<path d="M-120 150C-100 180 -60 195 0 150C120 60 240 70 360 120C470 40 620 30 740 110C860 50 1000 60 1200 140C1250 160 1290 150 1320 130V320H-120Z" fill="#9fdcc0"/>'
  const near = `<defs>${gradient('near', '#a6e38c', '#8fd07a')}</defs><path d="M-120 236C-100 250 -60 260 0 230C160 150 330 170 470 214C590 130 700 130 800 206C930 160 1060 160 1200 220C1250 241 1290 240 1320 230V320H-120Z" fill="url(#near)"/>`
  // Middle, foot and size of each tree, counted from the left of the whole 1440 and not from the
  // hills' own zero, which is moved right by 120.
  const trees = [[270, 200, 62], [335, 196, 84], [420, 204, 54], [990, 196, 60], [1070, 190, 88], [1150, 196, 58], [520, 220, 44], [910, 214, 46]] as const
  // Every third tree is a deciduous one. The first tree, 270, 200 and 62, gets its corner at 239
  // and 138, so its foot stays at 200 whatever its size.
  return [
    layer(drawing(1440, 320, `<g transform="translate(120 0)">${far}${near}</g>`, { resolution: 1 })),
    ...trees.map(([x, y, size], index) => fitted(figure(index % 3 === 2 ? 'deciduous-tree' : 'evergreen-tree', 90), x - size / 2, y - size, size, size, { floor: true })),
  ]
}

/** How a server is: a lamp that is lit, or not. */
function lamps(): Picture[] {
  const lamp = (light: string, face: string, edge: string, sign = '') => drawing(36, 36, `<defs><radialGradient id="lamp" cx=".38" cy=".3"><stop offset="0" stop-color="${light}"/><stop offset="1" stop-color="${face}"/></radialGradient></defs>${circle(18, 18, 17, { fill: 'url(#lamp)', edge, line: 3 })}${sign}`)
  return [
    picture('login/server_new', lamp('#ffe98a', c.gold, c.goldEdge, path(star(18, 18, 10, 5, 5), { fill: c.white }))),
    picture('login/server_normal', lamp('#b6ff8e', c.green, c.greenEdge)),
    picture('login/server_maintenance', lamp('#ffb0a6', c.red, c.redEdge, box(9, 15.5, 18, 5, 2, { fill: c.white }))),
    picture('login/server_closed', lamp('#dedad2', c.gray, c.grayEdge)),
  ]
}

export function loginPictures(): Picture[] {
  // The colour changes only from top to bottom, so a strip 8 wide can be drawn out to any width
  // without a visible difference.
  const sky = `<defs>${gradient('sky', '#5cc0f5', '#a5e2fb', '#e9fbff')}</defs><rect width="8" height="512" fill="url(#sky)"/>`
  const age = box(0, 0, 84, 100, 18, { fill: c.white, edge: c.greenEdge, line: 4 }) + box(6, 6, 72, 58, 13, { fill: c.green })
    + text('12+', 42, 48, 36, { fill: c.white, edge: c.greenEdge, line: 2.5 }) + text('适龄提示', 42, 86, 17, { fill: c.greenEdge })
  return [
    picture('login/sky', drawing(8, 512, sky, { resolution: 1, solid: true })),
    layered('login/hills', 1440, 320, hills()),
    picture('login/castle', figure('castle', 300)),
    picture('login/cloud', cloudOf(c.white)),
    picture('login/logo', logo()),
    picture('login/age', drawing(84, 100, age)),
    ...lamps(),
  ]
}
