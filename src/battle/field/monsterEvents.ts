import { BattleConfig } from '../../../common/battle/BattleConst'
import { AIObjectType, RoleProperties } from '../../../common/battle/FighterConst'
import { reportOnce } from '../../../common/battle/reportOnce'
import { DBData } from '../../../common/DBData'
import { guarded } from '../../engine/guard'
import type { Point } from '../../engine/Node'
import { AppFacade } from '../../framework/AppFacade'
import { BattleNotification } from '../BattleNotification'
import type { CellPlace } from '../board'
import { CalculatUtils } from '../fighters/CalculatUtils'
import type { Monster } from '../fighters/Monster'
import type { BattleField } from './BattleField'

const CELL = BattleConfig.BATTLE_GRID_SIZE
const COLUMNS = BattleConfig.BATTLE_COLUMN_NUMBER

/** A monster comes out of a black hole; null when there is none of that type, or no room for another one. */
export function refreshMonster(field: BattleField, typeId: number, { x, y }: Point): Monster | null {
  if (!DBData.getMonsterConfigById(typeId)) {
    reportOnce(`There is no monster ${typeId}`)
    return null
  }
  const stageType = field.getBattleGlobal().getCurStageType()
  const monster = field.getAIManager().createAIObject(AIObjectType.Monster, typeId, { stageType })
  if (!monster) return null
  field.log('spawn', monster.data.group_id)
  monster.rootNode.setPosition(x, y)
  field.getBattleUI().addMonsterNode(monster.rootNode)
  monster.comeOut()
  monster.getPassiveSkillController().onEnterBattle()
  guarded(() => markForHero(field, monster))
  return monster
}

/** The hero's skills that concern the monster show themselves on it, one after the other. */
function markForHero(field: BattleField, monster: Monster): void {
  const skills = field.getHero()?.getPassiveSkillController().getMeetSkillList(monster) ?? []
  for (const [index, skillTypeId] of skills.entries()) {
    const effectId = DBData.getAllSkillTypeConfig().get(skillTypeId)?.skill_release_effect_id
    if (!effectId) continue
    const { id } = monster
    field.getTimerSystemMs().newTimer(index, 0, 1, () => {
      if (field.getAIManager().getObjectById(id) === monster) monster.addHeroPassiveSkillEffect(effectId)
    })
  }
}

/** A monster has walked on: it meets the roles in the rows that it has just reached. */
export function onMonsterMove(field: BattleField, monster: Monster): void {
  const { x, y } = monster.rootNode
  const bottom = y - monster.bodyHeight / 2
  const moves = monster.getMoveController()
  const lastRow = moves.getLastPositionRowIndex()
  if (bottom > 0 || rowCenter(lastRow) - bottom < CELL) return
  const reached = Math.min(Math.floor(-bottom / CELL - 0.5), field.getBattleGlobal().getCurRowNumber() - 1)
  const left = Math.max(0, Math.ceil((x - monster.bodyWidth / 2) / CELL - 0.5))
  const right = Math.min(COLUMNS - 1, Math.floor((x + monster.bodyWidth / 2) / CELL - 0.5))
  const cells: CellPlace[] = []
  for (let rowIndex = lastRow + 1; rowIndex <= reached; rowIndex++) {
    for (let columnIndex = left; columnIndex <= right; columnIndex++) cells.push({ rowIndex, columnIndex })
  }
  monster.getPassiveSkillController().onHitRole(field.getBattleUI().getHitRoleList(cells))
  moves.setLastPositionRowIndex(lastRow + 1)
}

/** Half a cell above the board for the row before the first one. */
function rowCenter(row: number): number {
  return -(CELL * row + CELL / 2)
}

/** A monster has reached the hero. A boss on the last day is the end of it. */
export function onMonsterHitHero(field: BattleField, monster: Monster): void {
  const hero = field.getHero()
  if (!hero) return
  if (monster.isBoss && field.checkIsLastDay()) {
    hero.setPropValue(RoleProperties.hp, 0)
    field.log('hit', hero.data.group_id, 0)
  } else {
    const damage = CalculatUtils.roundUp(CalculatUtils.calcDamage(monster, hero))
    CalculatUtils.calcHp(hero, damage)
    field.log('hit', hero.data.group_id, damage)
  }
  hero.onBeAttacked()
  hero.showHp()
  for (const role of field.getAIManager().getObjectList(AIObjectType.Role)) {
    role.getPassiveSkillController().onHeroHurt(monster)
  }
}

/** A monster is dead or at the end of its way. The killer's skills still see the states in which it died. */
export function onMonsterGone(field: BattleField, monster: Monster): void {
  try {
    if (monster.getKillerId() > 0) onKillTarget(field, monster)
    monster.getBuffController().removeAllBuff()
    monster.getPassiveSkillController().onDead()
    AppFacade.ins.sendNotification(BattleNotification.ADD_MONSTER_DEAD_EFFECT_TO_BATTLE_UI, monster)
    field.log('death', monster.data.group_id)
  } finally {
    // Whatever has failed: one that stayed would die again in the next step, and pay again.
    field.getAIManager().removeObject(monster.id)
  }
}

function onKillTarget(field: BattleField, monster: Monster): void {
  const global = field.getBattleGlobal()
  if (!field.checkIsBossDay() && !global.isMazeStage) {
    global.addExp(monster.getPropValue(RoleProperties.exp))
    if (global.checkLevelUp()) field.onBattleLevelUpHandler()
  }
  global.killCount += 1
  field.getAIManager().getFighter(monster.getKillerId())?.getPassiveSkillController().onKillTarget(monster)
}
