import { getMovePath } from '../../../common/battle/spawn/monsterPath'
import { DBData } from '../../../common/DBData'
import { MonsterMovePathType } from '../../../common/stages/MonsterConfig'
import type { Monster } from '../../../src/battle/fighters/Monster'
import type { FightStartRecord } from '../../../src/battle/records'
import { HeadlessBattle } from './HeadlessBattle'
import { startRecord } from './stages'
import type { Placed } from './TestBoard'

/** A stage that no table holds: nobody comes unless the test calls him, and the first day is the last. */
const emptyStage = 9999

/** A fight of a few roles; the hero holds its fire. */
export function duel(roles: readonly Placed[] = [], changes: Partial<FightStartRecord> = {}): HeadlessBattle {
  const battle = new HeadlessBattle({ seed: 1, record: startRecord({ stageId: emptyStage, ...changes }), roles, speed: 1 })
  battle.field.getHero()!.getSkillController().removeAllSkill()
  return battle
}

/** A monster that walks straight down from a point. */
export function addMonster({ field }: Pick<HeadlessBattle, 'field'>, x: number, y: number, group = 1, level = 1): Monster {
  const monster = field.refreshMonster(DBData.getMonsterFightTypeId(group, level), { x, y })!
  monster.getMoveController().setPath(getMovePath(MonsterMovePathType.StraightLine, { x, y }, field.random))
  return monster
}
