import { box, drawing, figure, fitted, gradient, layered, path, picture, type Layer, type Picture, type Tint } from '../draw'
import { palette as c } from '../palette'

/** The signs of features, tabs and values on screens: "icon/" and a word. */
const icons: Record<string, string | readonly [name: string, tint: Tint]> = {
  // Values
  gem: 'gem-stone', coin: 'coin', energy: 'high-voltage', clock: 'stopwatch', steps: ['footprints', 'white'], wave: 'chequered-flag', heart: 'red-heart',
  attack: 'crossed-swords', shield: 'shield', star: 'star', crown: 'crown', key: 'key', damage: 'collision', chick: 'hatching-chick',
  // Tabs of the hall
  mall: 'shopping-bags', card: 'joker', farm: 'house-with-garden', boss: 'ogre', special: 'pick', hero: 'princess', temple: 'classical-building',
  // Features
  sign: 'calendar', seven: 'star-struck', task: 'clipboard', more: 'compass', pass: 'identification-card', first: 'red-envelope', month: 'spiral-calendar',
  skip_ad: 'television', idle: 'hourglass-done', online: 'alarm-clock', daily: 'credit-card', activity: 'party-popper', fruit: 'slot-machine',
  piggy: 'pig-face', rank: 'trophy', mail: 'envelope', gift: 'wrapped-gift', bag: 'backpack', achieve: 'sports-medal', maze: 'door', tower: 'castle',
  world_boss: 'angry-face-with-horns', book: 'open-book', collection: 'framed-picture', box: 'package', ad: 'clapper-board',
  // Settings and messages
  settings: 'gear', music: ['musical-notes', 'blue'], sound: 'speaker-high-volume', sound_off: 'muted-speaker', help: 'red-question-mark', notice: 'megaphone',
  service: 'headphone', code: 'ticket', friends: ['busts-in-silhouette', 'blue'], server: 'globe-with-meridians', account: ['bust-in-silhouette', 'blue'], edit: 'pencil',
  warning: 'warning', search: 'magnifying-glass-tilted-left', trash: 'wastebasket', empty: 'empty-nest', sleep: 'zzz', lock: 'locked',
}

export function iconPictures(): Picture[] {
  return Object.entries(icons).map(([name, shown]) => {
    const [figureName, tint] = typeof shown === 'string' ? [shown] : shown
    return layered(`icon/${name}`, 64, 64, [fitted(figure(figureName, 84, tint && { tint }), 2, 2, 60, 60)])
  })
}

/** The bar along the lower edge of the hall, and its tabs. */
export function hallPictures(): Picture[] {
  const bar = `<defs>${gradient('face', '#c4834a', c.wood)}</defs><rect width="64" height="120" fill="${c.woodDark}"/><rect y="5" width="64" height="115" fill="url(#face)"/><rect y="5" width="64" height="4" fill="#fff" opacity=".3"/>`
  const selected = `<defs>${gradient('face', '#fff3cf', '#ffd88a')}</defs>` + box(0, 0, 96, 130, 26, { fill: 'url(#face)', edge: c.orangeEdge, line: 5 })
  return [
    picture('ui/nav', drawing(64, 120, bar, { solid: true }), [8, 12, 8, 8]),
    picture('ui/nav_selected', drawing(96, 130, selected), [34, 34, 34, 34]),
    picture('ui/nav_line', drawing(6, 90, `<rect width="3" height="90" fill="${c.woodDark}" opacity=".6"/><rect x="3" width="3" height="90" fill="#fff" opacity=".2"/>`)),
  ]
}

/** The picture of the title screen: three friends before the castle that they defend. */
export function titlePictures(): Picture[] {
  const cast: [string, number, number, number][] = [
    ['castle', 300, 300, 330], ['evergreen-tree', 78, 318, 130], ['evergreen-tree', 522, 318, 130], ['deciduous-tree', 150, 306, 90], ['deciduous-tree', 456, 306, 90],
    ['panda', 150, 408, 150], ['fox', 300, 424, 170], ['hatching-chick', 446, 408, 140],
  ]
  const hill = drawing(600, 150, `<defs>${gradient('grass', '#a9e08f', '#79bf63')}</defs><ellipse cx="300" cy="150" rx="298" ry="146" fill="url(#grass)" stroke="#5c9c48" stroke-width="5"/>`, { resolution: 1 })
  const people = cast.map(([name, x, y, size]): Layer => fitted(figure(name, size), x - size / 2, y - size, size, size, { floor: true }))
  return [
    layered('ui/title', 600, 430, [{ drawing: hill, x: 0, y: 276, scale: 1 }, ...people]),
    picture('ui/cloud', drawing(180, 90, path('M38 82C14 82 6 64 14 50C18 38 32 34 42 38C46 16 78 6 98 22C110 12 136 18 138 38C160 34 176 50 170 66C166 78 154 82 144 82Z', { fill: c.white, opacity: 0.85 }))),
  ]
}
