import { RoleStateEnum } from '../../common/battle/FighterConst'
import type { Prefab } from '../engine/assets'
import { boardArt } from './boardArt'
import { effectLooks, type EffectLook } from './effectLooks'
import { type ElementLook, elementLook } from './elementLooks'
import { type EffectArt, makeEffect } from './makeEffect'
import { mark } from './marks'
import { blade, shot } from './shots'
import { appear, blast, cloud, hit, lightning, ray, shine, storm, surge } from './strikes'

/** The art of every effect of the effect table, by its path below the effect folder; null for any other path. */
export function findEffect(path: string): Prefab | null {
  const look = effectLooks().get(path)
  // The art's sizes are those that are seen.
  return look ? makeEffect(path, artOf(path, look), 1 / look.scale) : null
}

function artOf(path: string, look: EffectLook): EffectArt {
  const own = boardArt[path]
  if (own) return own()
  const file = path.slice(path.lastIndexOf('/') + 1)
  // "R0213_DD" is the later shot of role R021, "BZ_H001" a blast of hero H001, "DD_02_PG" the hit of a shared spell.
  const owner = /[RH]\d{3}|(DD|BZ)_0\d/.exec(file)?.[0]
  const isGreat = /^R\d{3}[35]/.test(file)
  const element = elementLook(look.element, owner)
  if (look.kind === 'mark') return mark(look.state, look.isEndless)
  if (look.kind === 'hit') return owner === 'DD_04' ? lightning(element) : hit(element, isGreat)
  if (look.kind === 'bullet') return blades.test(file) ? blade(element, 112, isGreat) : shot(element, look.width, isGreat)
  return (casts.find(([start]) => file.startsWith(start))?.[1] ?? smallBlast)(element)
}

/** The shots of those who strike about themselves. */
const blades = /^R(009|026)/

const smallBlast = (look: ElementLook) => blast(look, 110)

/** Casts that are no mere blast, by the beginning of their file, as large as what they strike. */
const casts: readonly (readonly [file: string, art: (look: ElementLook) => EffectArt])[] = [
  // The table places it on the first cell, and its waves begin at the fighter.
  ['R0051_SF', (look) => ({ ...surge(look, 90, 105), y: -50 })],
  ['R0081_SF', (look) => surge(look, 110, 120)],
  ['R0101_SF', (look) => storm(look, 150)],
  ['R0141_MZ', (look) => cloud(look, 150)],
  // On the two cells ahead.
  ['R0191_SF', (look) => ({ ...storm(look, 140), y: 105 })],
  ['R0221_MZ', appear],
  ['R0241_MZ', appear],
  ['R029', shine],
  ['R0321_SF', (look) => surge(look, 220, 110)],
  ['R0331_SF', (look) => surge(look, 110, 180)],
  ['R0333_SF', (look) => ray(look, 22, 130)],
  ['R034_MZ_04', (look) => blast(look, 230)],
  ['MZ_02', () => mark(RoleStateEnum.Paralysis, false)],
  ['MZ_03', appear],
]
