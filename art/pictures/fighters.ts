import { MonsterTypeConfig } from '../../src/tables/stage/MonsterTypeConfig'
import { circle, drawing, figure, fitted, gradient, icon, layer, layered, path, star, type Drawing, type Picture } from '../draw'
import { heroFigures, monsterFigures, roleFigures } from '../fighters'
import { levelColors, palette } from '../palette'

const folder = 'ArtAssets/Avatar/Prefab/'
const goldBean = 23
const highestLevel = 6
/** Size of a role's picture, a little less than a board cell. */
const size = 66

/** The ring that tells a fight level from afar. */
function ringOf(level: number): Drawing {
  const middle = size / 2
  const rainbow = `<defs>${gradient('rainbow', '#ff4f8b', '#ffb300', '#35d67a', '#3aa8ff', '#a64dff')}</defs>`
  return drawing(size, size, rainbow + circle(middle, middle, middle - 0.5, { fill: '#fffaf0', opacity: 0.62 })
    + circle(middle, middle, middle - 0.5, { fill: 'none', edge: levelColors[level - 1] ?? 'url(#rainbow)', line: 4.5 }), { resolution: 4 })
}

/** As many stars as the fight level, along the lower edge of the ring. */
function starsOf(level: number): Drawing {
  const shapes = Array.from({ length: level }, (_, index) => {
    const angle = ((90 + ((level - 1) / 2 - index) * 22) * Math.PI) / 180
    const [x, y] = [size / 2 + Math.cos(angle) * 28.5, size / 2 + Math.sin(angle) * 28.5 - 1]
    return path(star(x, y, 7.6, 3.9, 5), { fill: 'url(#face)', edge: palette.goldEdge, line: 1.6 })
  })
  return drawing(size, size + 4, `<defs>${gradient('face', '#fff08a', '#ffbe1f')}</defs>${shapes.join('')}`, { resolution: 4 })
}

/** From level 1 on the gold bean is a box. */
function rolePictures(): Picture[] {
  const marks = Array.from({ length: highestLevel }, (_, index) => [ringOf(index + 1), starsOf(index + 1)] as const)
  return Object.entries(roleFigures).flatMap(([group, name]) => {
    const body = figure(name, 48, { resolution: 4, ...(Number(group) === goldBean && { tint: 'gold' }) })
    const box = Number(group) === goldBean ? figure('wrapped-gift', 48, { resolution: 4 }) : body
    return Array.from({ length: highestLevel + 1 }, (_, level) => {
      const [ring, stars] = marks[level - 1] ?? []
      const face = fitted(level > 0 ? box : body, 10, 8, 46, 46)
      return layered(`${folder}R${group.padStart(3, '0')}${level}`, size, size, ring && stars ? [layer(ring), face, layer(stars)] : [face])
    })
  })
}

function heroPictures(): Picture[] {
  return Object.entries(heroFigures).map(([group, name]) => {
    return layered(`${folder}H${group.padStart(3, '0')}`, 110, 110, [fitted(figure(name, 110, { resolution: 3 }), 0, 0, 110, 110, { floor: true })])
  })
}

/** Smaller ones could hardly be told apart on a phone. */
const leastMonster = 62

/** A large face would dazzle if it were all white. */
function paled(name: string): Drawing {
  return drawing(180, 180, `${icon(name, 0, 0, 180)}<g opacity=".6">${icon(name, 0, 0, 180, { tint: 'white' })}</g>`, { resolution: 1 })
}

/** Monsters fill the bodies that can be hit; the smallest ones are seen a little larger. */
function monsterPictures(): Picture[] {
  return MonsterTypeConfig.config.flatMap(({ show_prefab, group_id, bounding_box: { width, height } }) => {
    const isBoss = width > 100
    const name = monsterFigures[group_id]!
    const body = figure(name, isBoss ? 180 : 64, { resolution: isBoss ? 2 : 3 })
    const [w, h] = [Math.max(width, leastMonster), Math.max(height, leastMonster)]
    const stand = (drawn: Drawing) => [fitted(drawn, 0, 0, w, h, { floor: true })]
    return [layered(show_prefab, w, h, stand(body)), layered(`${show_prefab}/struck`, w, h, stand(isBoss ? paled(name) : figure(name, 64, { tint: 'white', resolution: 1 })))]
  })
}

export function fighterPictures(): Picture[] {
  return [...rolePictures(), ...heroPictures(), ...monsterPictures()]
}
