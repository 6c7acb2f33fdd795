import { box, circle, drawing, figure, gradient, halo, path, picture, type Picture } from '../draw'
import { mixed, offerColors, palette as c } from '../palette'

// What the screens around a battle are made of.

/** Cards of an offer: a band for the name above a place for icon and text. */
function pickCards(): Picture[] {
  return Object.entries(offerColors).map(([name, color]) => {
    const dark = mixed(color, '#1c1033', 0.42)
    const card = `<defs>${gradient('band', mixed(color, '#ffffff', 0.3), color)}</defs>`
      + box(0, 0, 128, 180, 30, { fill: dark })
      + box(0, 0, 128, 172, 30, { fill: 'url(#band)' })
      + box(20, 6, 88, 6, 3, { fill: c.white, opacity: 0.5 })
      + box(8, 63, 112, 100, 22, { fill: mixed(color, '#1c1033', 0.2) })
      + box(8, 67, 112, 96, 22, { fill: mixed(color, '#fffaf0', 0.86) })
    return picture(`ui/pick_${name}`, drawing(128, 180, card), [34, 92, 34, 44])
  })
}

/** A face that a ring runs out on. */
function clock(): Picture[] {
  return [
    picture('ui/clock_back', drawing(112, 112, circle(56, 56, 56, { fill: c.slateDark }) + circle(56, 56, 52, { fill: c.slate, edge: c.slateEdge, line: 4 }))),
    picture('ui/clock_ring', drawing(112, 112, circle(56, 56, 50, { fill: 'none', edge: c.gold, line: 11 }))),
  ]
}

export function battlePictures(): Picture[] {
  return [
    ...pickCards(),
    ...clock(),
    picture('ui/pointer', drawing(56, 48, path('M6 6H50L28 42Z', { fill: c.red, edge: c.white, line: 6 }))),
    picture('ui/light', drawing(200, 200, `<defs>${halo('soft', '#ffe27a', 0.9, 0.5)}</defs><circle cx="100" cy="100" r="100" fill="url(#soft)"/>`, { resolution: 1 })),
    picture('ui/result_win', figure('trophy', 200)),
    picture('ui/result_lose', figure('crying-cat', 200)),
    picture('ui/result_end', figure('ogre', 200)),
  ]
}
