/*
 * Builds SVG markup as strings for a box of awards, shut or open, and for the temple's badges,
 * points and bonus grounds. Each maker returns a drawing, which picture ties to its path below
 * "ui/", and modePictures joins all of it into one flat list. The off and on looks of a temple
 * piece share one maker and differ only in colours, so swapping them cannot shift the outline.
 */
import { box, circle, drawing, gradient, halo, path, picture, type Drawing, type Picture } from '../draw'
import { palette as c } from '../palette'

// What single modes need besides the kit: boxes of awards and the temple.

/** A box of awards; an open one has been claimed. */
function chest(isOpen: boolean): Drawing {
  const wood = `<defs>${gradient('wood', '#d58a45', '#a85f28')}${gradient('gold', '#fff0a0', '#ffbe1f')}${halo('shine', '#fff3b0', 1, 0.5)}</defs>`
  const band = (x: number, y: number, height: number) => `<rect x="${x}" y="${y}" width="10" height="${height}" fill="url(#gold)" stroke="${c.goldEdge}" stroke-width="2"/>`
  // The straps start at 18 and 68 and are 10 wide, so their middles, 23 and 73, lie evenly around
  // the box's middle at 48.
  const base = box(6, 40, 84, 42, 8, { fill: 'url(#wood)', edge: c.woodDark, line: 4 }) + band(18, 42, 38) + band(68, 42, 38)
  if (isOpen) {
    // The base comes last: the dark opening spans 33 to 51 in height, and the front from 40
    // downwards has to hide its nearer half.
    return drawing(96, 86, wood + path('M10 42L16 10C17 6 20 4 24 4H72C76 4 79 6 80 10L86 42Z', { fill: '#7d431b', edge: c.woodDark, line: 4 }) + `<ellipse cx="48" cy="42" rx="36" ry="9" fill="#4c260d"/>${base}`)
  }
  const lid = path('M6 44V30C6 14 18 6 32 6H64C78 6 90 14 90 30V44Z', { fill: 'url(#wood)', edge: c.woodDark, line: 4 })
  const lock = box(38, 34, 20, 22, 5, { fill: 'url(#gold)', edge: c.goldEdge, line: 3 }) + circle(48, 44, 3.5, { fill: c.woodDark })
  // The lid ends at 44 and the base starts at 40, so the overlap leaves no gap; the lock comes
  // last because it spans that seam.
  return drawing(96, 86, `${wood}${lid}${band(18, 10, 34)}${band(68, 10, 34)}${base}${lock}`)
}

/** Pairs of what is not yet learned and what is. */
function templePictures(): Picture[] {
  const badge = (face: string, edge: string) => drawing(84, 84, path('M42 3L78 24V60L42 81L6 60V24Z', { fill: face, edge, line: 6 }))
  const point = (face: string, edge: string) => drawing(22, 22, circle(11, 11, 10, { fill: face, edge, line: 3 }))
  const half = (light: string, face: string, shade: string, edge: string) => {
    return drawing(96, 96, box(0, 0, 96, 96, 24, { fill: shade, edge, line: 4 }) + box(4, 4, 88, 82, 20, { fill: face }) + box(11, 11, 74, 68, 14, { fill: light }))
  }
  return [
    picture('ui/temple/level_off', badge('#bdb6aa', '#857d70')),
    picture('ui/temple/level_on', badge('#ffd24a', c.goldEdge)),
    picture('ui/temple/point_off', point('#9c9486', '#6f685c')),
    picture('ui/temple/point_on', point('#fff08a', c.goldEdge)),
    picture('ui/temple/bonus_off', half('#ebe6db', '#d3cbbb', '#b0a796', '#8a8171'), [32, 32, 32, 32]),
    picture('ui/temple/bonus_on', half('#ffe375', '#ffc832', c.goldDark, c.goldEdge), [32, 32, 32, 32]),
  ]
}

export function modePictures(): Picture[] {
  return [
    picture('ui/box_closed', chest(false)),
    picture('ui/box_open', chest(true)),
    ...templePictures(),
  ]
}
