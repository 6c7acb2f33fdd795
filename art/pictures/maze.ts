/*
 * Draws the maze: the stones and the floor of its cells, the exit, the markers and the board, and
 * the walls that serve as entries to its stages. Cells are built from the shared width of 120, and
 * the entries and the veil for a locked one share entrySize. cover and ground make several
 * variants from colours alone, so a change of shape there reaches all of them.
 */
import { MazeStageImagePath } from '../../common/stages/maze/MazeStageConst'
import { box, drawing, figure, fitted, gradient, halo, icon, layer, layered, path, picture, circle, text, type Drawing, type Layer, type Picture } from '../draw'
import { mixed, palette as c } from '../palette'

/** Width of a cell of the floor. */
const cell = 120

/** A stone that nobody has lifted yet. */
function cover(top: string, bottom: string, edge: string, on: string): Drawing {
  // The face is 112 high and the dark box below it ends at 120, so 8 of it show as the stone's
  // thickness. The sign comes last and lies over the gleam.
  return drawing(cell, cell, `<defs>${gradient('face', top, bottom)}</defs>`
    + box(0, 8, cell, 112, 22, { fill: mixed(edge, '#000000', 0.45) })
    + box(0, 0, cell, 112, 22, { fill: 'url(#face)', edge, line: 5 })
    + box(14, 9, 92, 8, 4, { fill: c.white, opacity: 0.28 }) + on)
}

/** Links of a chain from corner to corner, seen from the front and from the side in turn. */
function chain(turn: number): string {
  // Links sit 23 apart. Even ones are rings 30 wide and odd ones bars 24 long, so neighbours
  // overlap: the first ring ends at -43 and the next bar starts at -47.
  const links = [-58, -35, -12, 11, 34, 57].map((x, index) => {
    const link = (line: number, color: string) => index % 2 === 0
      ? `<rect x="${x - 15}" y="-8" width="30" height="16" rx="8" fill="none" stroke="${color}" stroke-width="${line}"/>`
      : `<path d="M${x - 12} 0H${x + 12}" stroke="${color}" stroke-width="${line + 2}" stroke-linecap="round"/>`
    // The same link twice, dark and then light: 12 under 6 leaves a rim of 3 on either side, and
    // the bars, 2 wider in both passes, keep the same rim.
    return link(12, '#37304f') + link(6, '#cfc9e2')
  })
  // 60 and 56 are the middle of the stone's face, 120 by 112, so the chain turns about that point.
  // With 42 degrees it runs nearly from corner to corner.
  return `<g transform="translate(60 56) rotate(${turn})">${links.join('')}</g>`
}

function blocked(): Drawing {
  const stones = path('M8 40H112M8 74H112M44 8V40M82 40V74M36 74V106', { fill: 'none', edge: '#514a6b', line: 4 })
  const inside = '<clipPath id="inside"><rect x="3" y="3" width="114" height="106" rx="19"/></clipPath>'
  // Only the chains are clipped, as their ends would otherwise reach the rounded edge of the face.
  return cover('#7d7596', '#645c80', '#443c60', `${inside}${stones}<g clip-path="url(#inside)">${chain(42)}${chain(-42)}</g>`)
}

/** The floor below the stones. */
function ground(face: string, edge = mixed(face, '#b07a3a', 0.45), line = 4): Drawing {
  // The joints always come from the face, even where the caller brings an edge of its own, as the
  // danger and exit floors do.
  const joint = mixed(face, '#b07a3a', 0.22)
  return drawing(cell, cell, box(0, 0, cell, cell, 20, { fill: face, edge, line }) + path('M6 60H114M44 60V114M78 6V60', { fill: 'none', edge: joint, line: 4 }))
}

/** The way down: behind a lock, or open, with light from below. */
function exit(isOpen: boolean): Layer[] {
  if (!isOpen) return [fitted(figure('door', 104), 18, 6, 74, 100), fitted(figure('locked', 56), 60, 56, 44, 48)]
  // Each step is 13 higher, 6 narrower and moved in by 3, so all stay centred on 60: the lowest
  // spans 31 to 89, the highest 40 to 80. They fit the inner arch, which spans 30 to 90.
  const steps = [0, 1, 2, 3].map((step) => box(31 + step * 3, 94 - step * 13, 58 - step * 6, 11, 3, { fill: mixed('#d98a2b', '#fff6c9', step / 4) })).join('')
  const gate = `<defs>${gradient('light', '#fffbe0', '#ffd24a')}</defs>`
    + path('M18 108V44C18 16 38 8 60 8S102 16 102 44V108Z', { fill: '#a9642f', edge: c.woodDark, line: 5 })
    + path('M30 106V48C30 26 44 20 60 20S90 26 90 48V106Z', { fill: 'url(#light)', edge: c.woodDark, line: 4 })
  return [layer(drawing(cell, cell, gate + steps))]
}

const entrySize = [664, 204] as const

/** A wall with a gate on its left and a torch beside it. */
function entry(name: string, stone: string, line: string): Picture {
  const [width, height] = entrySize
  const bricks = [0, 1, 2, 3].flatMap((row) => Array.from({ length: 8 }, (_, column) => {
    // Odd rows start half a brick to the left, at -51. What hangs over the wall is cut off by the
    // clip further down.
    const x = column * 102 - (row % 2) * 51
    // A fixed pattern instead of chance, so the wall looks the same each time. Row 0 lightens
    // column 0, row 1 column 5, row 2 column 3 and row 3 column 1.
    const fill = (row * 3 + column * 5) % 7 === 0 ? mixed(stone, c.white, 0.14) : stone
    return `<rect x="${x}" y="${row * 49}" width="102" height="49" fill="${fill}" stroke="${line}" stroke-opacity=".3" stroke-width="3"/>`
  })).join('')
  const arch = (inset: number, fill: string) => `<path d="M${22 + inset} 190V${104}C${22 + inset} ${42 + inset} ${62 + inset / 2} ${18 + inset} 104 ${18 + inset}S${186 - inset} ${42 + inset} ${186 - inset} 104V190Z" fill="${fill}"/>`
  const wall = `<clipPath id="inside"><rect x="5" y="5" width="654" height="184" rx="25"/></clipPath><defs>${gradient('dark', '#1c1438', '#33275c')}${halo('light', '#ffb43d', 0.75, 0.5)}</defs>`
    + box(0, 8, width, height - 8, 30, { fill: mixed(line, '#000000', 0.35) })
    + box(0, 0, width, height - 10, 30, { fill: line })
    + `<g clip-path="url(#inside)">${bricks}${arch(0, line)}${arch(5, mixed(stone, c.white, 0.35))}${arch(16, 'url(#dark)')}`
    + `<ellipse cx="104" cy="182" rx="62" ry="12" fill="${mixed(stone, '#33275c', 0.55)}"/><circle cx="216" cy="74" r="92" fill="url(#light)"/></g>`
  const torch = box(208, 92, 14, 62, 5, { fill: '#8a5327', edge: '#4a2a12', line: 3 }) + box(202, 84, 26, 14, 5, { fill: '#c07a3a', edge: '#4a2a12', line: 3 }) + icon('fire', 191, 38, 48)
  // The name is simply appended, so the shared constant has to bring its own separator.
  return layered(MazeStageImagePath + name, width, height, [layer(drawing(width, height, wall + torch, { resolution: 1.5 }))])
}

export function mazePictures(): Picture[] {
  const [width, height] = entrySize
  const question = `<g opacity=".35">${text('?', 60, 86, 78, { fill: '#4a3a86' })}</g>${text('?', 60, 82, 78, { fill: '#efe9ff' })}`
  const floor = (face: string, edge: string) => drawing(64, 64, circle(32, 32, 31, { fill: face, edge, line: 5 }))
  // Each box lies 5 further in and its radius is 5 smaller, 34, 29 and 24, which keeps the width
  // of the rims even around the corners.
  const board = box(0, 8, 96, 88, 34, { fill: '#19112f' }) + box(0, 0, 96, 88, 34, { fill: '#6a58a8' }) + box(5, 5, 86, 78, 29, { fill: '#4a3a82' }) + box(10, 10, 76, 68, 24, { fill: '#2b2050' })
  // The glint repeats the face of a cover, 120 by 112 with radius 22, and has to follow if that
  // shape changes.
  return [
    picture('ui/maze/cover', cover('#b9addf', '#9a8bcb', '#5f5096', question)),
    picture('ui/maze/cover_blocked', blocked()),
    picture('ui/maze/glint', drawing(cell, cell, box(0, 0, cell, 112, 22, { fill: c.white }), { resolution: 1 })),
    picture('ui/maze/ground', ground('#fdebc4')),
    picture('ui/maze/ground_danger', ground('#ffc29a', '#f4523f', 7)),
    picture('ui/maze/ground_exit', ground('#fff2a8', '#ffb01f', 7)),
    layered('ui/maze/exit_closed', cell, cell, exit(false)),
    layered('ui/maze/exit_open', cell, cell, exit(true)),
    picture('ui/maze/floor', floor('#cfc3e6', '#7a6aa0')),
    picture('ui/maze/floor_current', floor('#ffd24a', c.goldEdge)),
    picture('ui/maze/board', drawing(96, 96, board), [40, 40, 40, 44]),
    picture('ui/maze/swords', figure('crossed-swords', 60)),
    entry('img_ms_lv_01', '#7f9fd0', '#3b5488'),
    entry('img_ms_lv_02', '#9486c8', '#4b3c80'),
    // Over an entry whose gate is still closed.
    picture('mode/maze_locked', drawing(width, height, box(0, 0, width, height, 30, { fill: '#221842', opacity: 0.72 }), { resolution: 1 })),
    picture('mode/cellar', drawing(8, 512, `<defs>${gradient('sky', '#33265e', '#3f2f74', '#57458f', '#5d4d9a')}</defs><rect width="8" height="512" fill="url(#sky)"/>`, { resolution: 1, solid: true })),
  ]
}
