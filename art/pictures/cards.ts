/*
 * Draws the art of the card, hero and temple screens from vector shapes. The shape helpers give
 * pieces of markup that are joined with +, later pieces lying over earlier ones; drawing puts them
 * on a sheet of the given size, and picture gives the sheet its name. Ready figures go straight to
 * picture. The functions keep no state of their own.
 */
import { box, circle, drawing, figure, gradient, path, picture, star, type Picture } from '../draw'
import { palette as c } from '../palette'

/** What only the screens of the cards show. */
export function cardPictures(): Picture[] {
  return [
    // Around what the player has picked, and its tick.
    picture('ui/picked', drawing(72, 72, box(0, 0, 72, 72, 18, { fill: 'none', edge: c.greenDark, line: 8 })), [26, 26, 26, 26]),
    picture('ui/picked_mark', drawing(56, 56, circle(28, 28, 27, { fill: c.green, edge: c.white, line: 4 }) + path('M16 29L25 38L41 19', { fill: 'none', edge: c.white, line: 7 }))),
    // A window on the sky, where something is to be shown off.
    picture('ui/stage', drawing(96, 96, `<defs>${gradient('sky', '#8fd3f7', '#d3effc')}</defs>` + box(0, 0, 96, 96, 24, { fill: 'url(#sky)', edge: c.creamEdge, line: 6 })), [30, 30, 30, 30]),
    // From a value to a higher one.
    picture('ui/rise', drawing(36, 44, `<defs>${gradient('face', '#a5ec62', c.greenDark)}</defs>` + path('M4 5H17L32 22L17 39H4L17 22Z', { fill: 'url(#face)', edge: c.green, line: 3 }))),
    picture('ui/flask', figure('alembic', 190)),
  ]
}

/** The hero's pedestal and the equipment beside him. */
export function heroPictures(): Picture[] {
  // The stars follow the front rim, which hangs lowest in the middle, so the square of x lifts the
  // outer ones: their centres lie at 96 for x = 0, about 91.3 for 72 and about 79.2 for 136.
  const stars = [-136, -72, 0, 72, 136].map((x) => path(star(190 + x, 96 - (x * x) / 1100, 11, 5, 5), { fill: c.gold, edge: c.goldEdge, line: 2 })).join('')
  // The side reaches down to 84 + 46 = 130 and the ellipse behind it to 88 + 46 = 134, so a dark
  // edge shows below. The pale top must come after the side, whose straight upper end it hides.
  const disc = `<ellipse cx="190" cy="88" rx="186" ry="46" fill="${c.woodDark}"/><path d="M4 48v36a186 46 0 0 0 372 0V48z" fill="${c.wood}" stroke="${c.woodDark}" stroke-width="4"/>`
    + `<ellipse cx="190" cy="48" rx="186" ry="44" fill="#f7e6bd" stroke="${c.woodDark}" stroke-width="4"/><ellipse cx="190" cy="48" rx="144" ry="32" fill="none" stroke="${c.creamEdge}" stroke-width="4"/>`
  const icons = { dagger: 'dagger', helmet: 'rescue-workers-helmet', coat: 'coat', ring: 'ring', gloves: 'gloves', boot: 'hiking-boot' }
  return [
    picture('hero/pedestal', drawing(380, 140, disc + stars)),
    picture('hero/gem', drawing(32, 32, path('M16 2L30 16L16 30L2 16Z', { fill: '#7a5a34', edge: c.creamEdge, line: 3 }))),
    ...Object.entries(icons).map(([kind, name]) => picture(`hero/${kind}`, figure(name, 64))),
  ]
}

/** The building around the ladder of the temple. */
export function templePictures(): Picture[] {
  const stone = '#f4ead2'
  const edge = '#a8997a'
  // Drawn after the column's body, which would cover them otherwise. They run its full height, so
  // their rounded ends lie within the outer 8 at top and bottom.
  const flutes = [14, 30, 46, 62].map((x) => `<rect x="${x}" y="0" width="6" height="96" rx="3" fill="#d8c9a6"/>`).join('')
  return [
    picture('temple/column', drawing(84, 96, `<rect x="4" width="76" height="96" fill="${stone}" stroke="${edge}" stroke-width="4"/>` + flutes), [0, 8, 0, 8]),
    picture('temple/roof', drawing(760, 118, path('M4 96L380 8L756 96Z', { fill: '#e0574a', edge: '#96352d', line: 6 }) + path('M74 90L380 24L686 90Z', { fill: stone, edge, line: 4 })
      + box(4, 88, 752, 28, 6, { fill: stone, edge, line: 4 }) + path(star(380, 62, 22, 10, 5), { fill: c.gold, edge: c.goldEdge, line: 3 }))),
    picture('temple/tube', drawing(40, 48, box(0, 0, 40, 48, 8, { fill: '#5d717a', edge: stone, line: 6 })), [12, 14, 12, 14]),
    picture('temple/light', drawing(24, 32, box(0, 0, 24, 32, 10, { fill: c.white }) + box(3, 2, 7, 28, 3, { fill: '#fffbe6' })), [10, 12, 10, 12]),
    picture('temple/rung', drawing(48, 26, box(0, 0, 48, 26, 4, { fill: stone, edge, line: 4 }) + box(4, 4, 40, 5, 2, { fill: c.white, opacity: 0.6 })), [8, 8, 8, 8]),
  ]
}
