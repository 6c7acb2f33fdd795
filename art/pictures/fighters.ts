import { BattleConfig } from '../../common/battle/BattleConst'
import { figurePath } from '../../common/figureFolder'
import { MonsterTypeConfig } from '../../common/stages/MonsterTypeConfig'
import { circle, drawing, figure, fitted, gradient, icon, layer, layered, path, rimmed, star, type Drawing, type Picture } from '../draw'
import { heroFigures, monsterFigures, roleFigures } from '../fighters'
import { levelColors, mixed, monsterColors, palette } from '../palette'

const highestLevel = 6
/** Size of a role's picture, a little less than a board cell. */
const size = 68

/** The pale disc under each face, which keeps all of them apart from the sand, the grass and each other. */
function discOf(radius: number): string {
  return `<defs><radialGradient id="disc" cy=".4" r=".6"><stop offset=".55" stop-color="#fffbf0"/><stop offset="1" stop-color="#f7e6c2"/></radialGradient></defs>`
    + circle(size / 2, size / 2, radius, { fill: 'url(#disc)', edge: '#cfa468', line: 1.5 })
}

/** The ring that tells a fight level from afar. */
function ringOf(level: number): Drawing {
  const middle = size / 2
  const rainbow = `<defs>${gradient('rainbow', '#ff4f8b', '#ffb300', '#35d67a', '#3aa8ff', '#a64dff')}</defs>`
  return drawing(size, size, rainbow + discOf(middle - 1)
    + circle(middle, middle, middle - 0.5, { fill: 'none', edge: levelColors[level - 1] ?? 'url(#rainbow)', line: 4.5 }), { resolution: 4 })
}

/** As many stars as the fight level, along the lower edge of the ring. */
function starsOf(level: number): Drawing {
  const shapes = Array.from({ length: level }, (_, index) => {
    const angle = ((90 + ((level - 1) / 2 - index) * 22) * Math.PI) / 180
    const [x, y] = [size / 2 + Math.cos(angle) * 29.5, size / 2 + Math.sin(angle) * 29.5 - 1]
    return path(star(x, y, 7.6, 3.9, 5), { fill: 'url(#face)', edge: palette.goldEdge, line: 1.6 })
  })
  return drawing(size, size + 4, `<defs>${gradient('face', '#fff08a', '#ffbe1f')}</defs>${shapes.join('')}`, { resolution: 4 })
}

/** The gold bean. It needs no disc: nobody else shines like this. */
export function beanOf(): Drawing {
  const bean = 'M13 21C15 6 33 3 38 15C41 22 40 25 46 29C57 36 60 45 53 52C43 62 23 57 15 42C11 34 12 27 13 21Z'
  return drawing(64, 64, `<defs>${gradient('gold', '#ffe46b', '#ffc21f', '#f59a0b')}</defs>`
    + path(bean, { fill: 'url(#gold)', edge: '#b45f06', line: 3 })
    + path('M20 24C20 15 29 11 33 17M36 36C42 42 48 43 50 46', { fill: 'none', edge: '#fff8cf', line: 4.5 })
    + path('M20 42C27 52 38 55 46 53', { fill: 'none', edge: '#e07f00', line: 3.5 })
    + path('M52 3Q53.500 12.500 62 14Q53.500 15.500 52 25Q50.500 15.500 42 14Q50.500 12.500 52 3Z', { fill: palette.white, edge: '#e2a02a', line: 1.5 }), { resolution: 4 })
}

/** Without a ring each role also stands on a disc, for the board. From level 1 on the gold bean is a box. */
function rolePictures(): Picture[] {
  const disc = layer(drawing(size, size, discOf(31), { resolution: 4 }))
  const marks = Array.from({ length: highestLevel }, (_, index) => [layer(ringOf(index + 1)), layer(starsOf(index + 1))] as const)
  return Object.entries(roleFigures).flatMap(([group, name]) => {
    const path = figurePath('R', Number(group))
    const body = fitted(figure(name, 52, { resolution: 4 }), 8, 6.5, 52, 52)
    const fresh = Number(group) === BattleConfig.GOLD_BEAN_GROUP_ID
      ? [layered(`${path}0`, size, size, [fitted(beanOf(), 5, 5, 58, 58)])]
      : [layered(`${path}0`, size, size, [body]), layered(`${path}0/disc`, size, size, [disc, body])]
    return [
      ...fresh,
      ...marks.map(([ring, stars], index) => layered(`${path}${index + 1}`, size, size, [ring, body, stars])),
    ]
  })
}

function heroPictures(): Picture[] {
  return Object.entries(heroFigures).map(([group, name]) => {
    return layered(figurePath('H', Number(group)), 110, 110, [fitted(figure(name, 110, { resolution: 3 }), 0, 0, 110, 110, { floor: true })])
  })
}

/** Smaller ones could hardly be told apart on a phone. */
const leastSize = { monster: 62, boss: 130 } as const

/** Those of whom a rim as wide as others' would leave little but rim. */
const thinFigures = new Set(['mosquito', 'fly', 'cockroach', 'spider'])

/** The icon set shows some as they are seen from above, head down. */
const poses: Readonly<Record<string, { turn: number; flip: boolean }>> = { crocodile: { turn: 180, flip: true } }

/** Monsters fill the bodies that can be hit; small ones are seen a little larger. Each has a second look for the moment of a blow. */
function monsterPictures(): Picture[] {
  return MonsterTypeConfig.config.flatMap(({ show_prefab, group_id, bounding_box: { width, height }, desc }) => {
    const name = monsterFigures[group_id]
    const isBoss = desc !== undefined
    const least = isBoss ? leastSize.boss : leastSize.monster
    const [w, h] = [Math.max(width, least), Math.max(height, least)]
    const [size, line, resolution] = isBoss ? [180, 2, 2] : [64, thinFigures.has(name) ? 1 : 1.5, 3]
    // A dark shade of its own colour: so it is seen on ground of that colour too.
    const rim = mixed(monsterColors[group_id], '#1c1033', 0.7)
    const stand = (figure: string, pixels: number) => {
      return [fitted(drawing(size + 8, size + 8, rimmed(figure, rim, line), { resolution: pixels }), 0, 0, w, h, { floor: true })]
    }
    const plain = icon(name, 4, 4, size, poses[name])
    const white = icon(name, 4, 4, size, { ...poses[name], tint: 'white' })
    // A large face would dazzle if it were all white.
    const struck = isBoss ? `${plain}<g opacity=".6">${white}</g>` : white
    return [layered(show_prefab, w, h, stand(plain, resolution)), layered(`${show_prefab}/struck`, w, h, stand(struck, 1))]
  })
}

export function fighterPictures(): Picture[] {
  return [...rolePictures(), ...heroPictures(), ...monsterPictures()]
}
