import { box, circle, drawing, figure, gradient, path, picture, type Picture } from '../draw'
import { palette as c } from '../palette'

/** What only the screens of the cards show. */
export function cardPictures(): Picture[] {
  return [
    // Around what the player has picked, and its tick.
    picture('ui/picked', drawing(72, 72, box(0, 0, 72, 72, 18, { fill: 'none', edge: c.greenDark, line: 8 })), [26, 26, 26, 26]),
    picture('ui/picked_mark', drawing(56, 56, circle(28, 28, 27, { fill: c.green, edge: c.white, line: 4 }) + path('M16 29L25 38L41 19', { fill: 'none', edge: c.white, line: 7 }))),
    // A window on the sky, where something is to be shown off.
    picture('ui/stage', drawing(96, 96, `<defs>${gradient('sky', '#8fd3f7', '#d3effc')}</defs>` + box(0, 0, 96, 96, 24, { fill: 'url(#sky)', edge: c.creamEdge, line: 6 })), [30, 30, 30, 30]),
    picture('ui/flask', figure('alembic', 190)),
  ]
}
