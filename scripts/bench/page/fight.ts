/*
 * Sets up a crowded battle in a browser page and puts `fightOn` on the window, so that whoever
 * drives the page can advance it. The order of the top-level steps matters: the screen and its
 * assets, the launch, frames until no load is pending, and only then the board, the hero's spells
 * and the start of the fight. From there on, frames pass only when `fightOn` is called.
 */
import { BattleConfig } from '../../../common/battle/BattleConst'
import { AIObjectType, RoleProperties } from '../../../common/battle/FighterConst'
import { randomIndex } from '../../../common/battle/random'
import { getMovePath } from '../../../common/battle/spawn/monsterPath'
import { DBData } from '../../../common/DBData'
import { MonsterMovePathType } from '../../../common/stages/MonsterConfig'
import { StageType } from '../../../common/stages/StageConst'
import { launch } from '../../../src/app/launch'
import type { BattleField } from '../../../src/battle/field/BattleField'
import { BattleFieldManager } from '../../../src/battle/field/BattleFieldManager'
import type { BattleUI } from '../../../src/board/grid/BattleUI'
import { hasPendingLoads } from '../../../src/engine/assets'
import { stepFrame } from '../../../src/engine/frame'
import { liveRoot } from '../../../src/engine/Node'
import { UIManager } from '../../../src/framework/UIManager'
import { loadRest, openScreen } from '../../../src/render/browser'

// A fight that stays full: 36 fighters, a hero with three spells, and always as many monsters.

const MONSTERS = 40
/**
 * So much that ordinary hits do not end the fight while it is being measured.
 */
const HERO_HP = 1e12

function openBoard(): BattleField {
  const roleTypeIdList = [9, 11, 13, 16].map((group) => DBData.getRoleFightTypeId(group, 2, 1))
  // The type shifts by one with each row: index 5 ends the first row with type 5 % 4 = 1, index 6
  // begins the second with (6 + 1) % 4 = 3.
  const fightRoleList = Array.from({ length: 36 }, (_, index) => ({
    gridX: index % 6,
    gridY: Math.floor(index / 6),
    girdTypeData: null,
    // No three of a kind stand side by side.
    fightTypeId: roleTypeIdList[(index + Math.floor(index / 6)) % 4],
    fightLevel: 3,
  }))
  return BattleFieldManager.GetInstance().showBattleField({
    stageType: StageType.Main,
    stageId: 3,
    days: 5,
    heroTypeId: DBData.getHeroFightTypeId(1, 1, 1),
    roleTypeIdList,
    mazeStageData: { fightRoleList, heroHp: HERO_HP, heroMaxHp: HERO_HP },
  }, 1)
}

/** They die of some hits. */
function addMonster(field: BattleField): void {
  const start = { x: randomIndex(field.random, 420), y: 60 + randomIndex(field.random, 300) }
  const group = 1 + randomIndex(field.random, 4)
  const monster = field.refreshMonster(DBData.getMonsterFightTypeId(group, 1), start)
  // Without a monster the field stays one short for this frame; `fightOn` counts again in the
  // next.
  if (!monster) return
  monster.setPropValue(RoleProperties.hp, 4000)
  monster.getMoveController().setPath(getMovePath(MonsterMovePathType.StraightLine, start, field.random))
}

const screen = await openScreen(document.getElementById('game')!)
await loadRest(screen)
launch()
screen.show(liveRoot!)
// No game time passes here. The loop never awaits, so the loads must come to their end within
// `stepFrame`.
do stepFrame(0)
while (hasPendingLoads())
UIManager.closeAll()

const field = openBoard()
const skip = (seconds: number) => { for (let frame = 0; frame < seconds * 60; frame++) stepFrame(1 / 60) }
skip(1)
for (const typeId of [53105001, 53105002, 53105003]) field.addSkill(typeId, BattleConfig.HERO_INS_ID, BattleConfig.HERO_INS_ID)
;(field.getBattleUI() as BattleUI).startEnterFight()
skip(2)

/** Fights on for some frames. */
function fightOn(frames: number): void {
  for (let frame = 0; frame < frames; frame++) {
    // Counted anew in each frame, so the dead are replaced before the next step: with 37 left,
    // three are added.
    const monsters = field.getAIManager().getObjectList(AIObjectType.Monster).length
    for (let missing = MONSTERS - monsters; missing > 0; missing--) addMonster(field)
    stepFrame(1 / 60)
    screen.draw(1 / 60)
  }
}
Object.assign(window, { fightOn })
