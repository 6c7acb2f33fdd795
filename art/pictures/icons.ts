/*
 * Turns a table of short names into square icons, and draws the bar and tab parts of the hall. An
 * icon's key becomes its path below "icon/", and its value names the figure to draw, with a tint
 * where one is wanted. The patterns in index.ts pick some of these paths for early loading, so a
 * renamed key can move a picture to another group.
 */
import { box, drawing, figure, fitted, gradient, layered, picture, type Picture, type Tint } from '../draw'
import { palette as c } from '../palette'

/** The signs of features, tabs and values on screens: "icon/" and a word. */
const icons: Record<string, string | readonly [name: string, tint: Tint]> = {
  // Values
  gem: 'gem-stone', coin: 'coin', energy: 'high-voltage', clock: 'stopwatch', steps: ['footprints', 'white'], star: 'star', key: 'key', chick: 'hatching-chick',
  // Tabs of the hall
  mall: 'shopping-bags', card: 'joker', farm: 'house-with-garden', boss: 'ogre', special: 'pick', hero: 'princess', temple: 'classical-building',
  // Features
  fruit: 'slot-machine', mail: 'love-letter', gift: 'wrapped-gift', bag: 'backpack', pen: 'pencil', book: 'open-book', box: 'package', ad: 'clapper-board',
  // Settings and messages
  settings: ['gear', 'blue'], music: ['musical-notes', 'blue'], sound: 'speaker-high-volume', notice: 'megaphone',
}

export function iconPictures(): Picture[] {
  return Object.entries(icons).map(([name, shown]) => {
    // A bare string is wrapped into a list of one, which leaves the tint undefined, and the figure
    // is then drawn without tint options.
    const [figureName, tint] = typeof shown === 'string' ? [shown] : shown
    // The figure of 84 is fitted into 60, with 2 left free on each side of the 64.
    return layered(`icon/${name}`, 64, 64, [fitted(figure(figureName, 84, tint && { tint }), 2, 2, 60, 60)])
  })
}

/** The bar along the lower edge of the hall, and its tabs. */
export function hallPictures(): Picture[] {
  // The lighter wood starts 5 below the top, so the dark ground shows as a line along the upper
  // edge, with a pale strip just under it.
  const bar = `<defs>${gradient('face', '#c4834a', c.wood)}</defs><rect width="64" height="120" fill="${c.woodDark}"/><rect y="5" width="64" height="115" fill="url(#face)"/><rect y="5" width="64" height="4" fill="#fff" opacity=".3"/>`
  const selected = `<defs>${gradient('face', '#fff3cf', '#ffd88a')}</defs>` + box(0, 0, 96, 130, 26, { fill: 'url(#face)', edge: c.orangeEdge, line: 5 })
  return [
    picture('ui/nav', drawing(64, 120, bar, { solid: true }), [8, 12, 8, 8]),
    picture('ui/nav_selected', drawing(96, 130, selected), [34, 34, 34, 34]),
    picture('ui/nav_line', drawing(6, 90, `<rect width="3" height="90" fill="${c.woodDark}" opacity=".6"/><rect x="3" width="3" height="90" fill="#fff" opacity=".2"/>`)),
  ]
}
