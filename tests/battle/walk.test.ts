/*
 * Checks how monsters move in a running battle: which states stop or turn them, how they follow
 * paths, are slowed and pulled, and where the first of a wave appear. Most tests take a small
 * battle from duel(), place monsters by hand and read the positions of their nodes after some
 * steps. The last group starts HeadlessBattle from a stage record instead and plays on until
 * monsters arrive by themselves.
 */
import { describe, expect, it } from 'vitest'
import { AIObjectType, RoleProperties, RoleStateEnum } from '../../common/battle/FighterConst'
import { getMovePath } from '../../common/battle/spawn/monsterPath'
import { DBData } from '../../common/DBData'
import { MonsterMovePathType as Path } from '../../common/stages/MonsterConfig'
import type { CellPlace } from '../../src/battle/board'
import type { Monster } from '../../src/battle/fighters/Monster'
import { addMonster, duel } from '../support/battle/duel'
import { HeadlessBattle } from '../support/battle/HeadlessBattle'
import { run } from '../support/battle/lab'
import { roleType, startRecord } from '../support/battle/stages'

const oneRole = { row: 5, column: 2, typeId: roleType(11), level: 1 }
const { Burn, Vertigo, Charm, Freeze, Imprison, Fear, Paralysis, Confusion } = RoleStateEnum

/** What is seen after each step. */
function follow<Seen>(battle: HeadlessBattle, seconds: number, see: () => Seen): Seen[] {
  // Sixty steps make a second. The look comes after the step, so the position at the start is not
  // in the list.
  return Array.from({ length: seconds * 60 }, () => {
    battle.step()
    return see()
  })
}

describe('a state', () => {
  // Each row gives the state, the way of a monster that has it, and whether a role that has it
  // still shoots. Walking and shooting are independent of each other: fetters hold a monster but
  // let a role shoot, charm does the opposite.
  it.each([
    ['fire', Burn, 'down', true],
    ['stars before the eyes', Vertigo, 'nowhere', false],
    ['charm', Charm, 'down', false],
    ['ice', Freeze, 'nowhere', false],
    ['fetters', Imprison, 'nowhere', true],
    ['fear', Fear, 'up', false],
    ['a shock', Paralysis, 'nowhere', false],
    ['confusion', Confusion, 'up', false],
  ])('%s: monsters go as it lets them, and roles shoot or not', (_what, state, way, canShoot) => {
    const battle = duel([oneRole])
    const role = battle.board.roles[0]
    // The monster starts at height 0, so the sign of y alone tells later which way it went.
    const monster = addMonster(battle, 175, 0)
    for (const fighter of [role, monster]) fighter.getStateController().addState(1, state)
    run(battle, 0.5)
    const { y } = monster.rootNode
    // A cool-down that is still running proves that the role has shot within the half second.
    expect([y < 0 ? 'down' : y > 0 ? 'up' : 'nowhere', role.getSkillController().getSkillCDData(51011001)!.left > 0]).toEqual([way, canShoot])
    battle.close()
  })

  it('of fear drives a monster one way, confusion another way every half second', () => {
    const waysIn2s = (state: RoleStateEnum) => {
      const battle = duel()
      const monster = addMonster(battle, 175, 0)
      monster.getStateController().addState(1, state)
      const places = follow(battle, 2, () => ({ x: monster.rootNode.x, y: monster.rootNode.y })).slice(1)
      // Each direction is the angle between two neighbouring places. Rounding to three digits
      // keeps tiny errors of calculation from being counted as new directions.
      const ways = places.slice(1).map(({ x, y }, index) => Math.atan2(y - places[index].y, x - places[index].x).toFixed(3))
      battle.close()
      return new Set(ways).size
    }
    // Two seconds of confusion hold four half seconds and thus four directions, while fear keeps
    // to a single one.
    expect([Fear, Confusion].map(waysIn2s)).toEqual([1, 4])
  })
})

describe('monsters', () => {
  /** A monster that comes from the left. */
  const addFromSide = (battle: HeadlessBattle, path: Path) => {
    const monster = addMonster(battle, -105, -35)
    // A random source that returns 0 each time fixes the path, so the places expected below can be
    // written down as numbers.
    monster.getMoveController().setPath(getMovePath(path, { x: -105, y: -35 }, () => 0))
    return monster
  }

  it('turn to where they go', () => {
    const battle = duel()
    const monster = addFromSide(battle, Path.LeftInside)
    run(battle, 0.1)
    // A set keeps the order in which values first came, so the list is the sequence of turns and
    // not merely a collection of angles.
    expect([...new Set(follow(battle, 5, () => monster.rootNode.angle))]).toEqual([180, 90, 0])
    battle.close()
  })

  it('fly in from the side in an arc', () => {
    const battle = duel()
    const monster = addFromSide(battle, Path.LeftInsideArc)
    const places = follow(battle, 4, () => ({ x: monster.rootNode.x, y: monster.rootNode.y }))
    // A precision of -1 allows a difference of up to 5. The start was at height -35, so about -70
    // near the edge shows that the monster sinks in an arc before it reaches the column at 35.
    expect(places.find(({ x }) => x >= -30)!.y).toBeCloseTo(-70, -1)
    expect(places.at(-1)!.x).toBe(35)
    battle.close()
  })

  it('are slowed, pulled to the middle of each half, and leap no further than to the hero', () => {
    const battle = duel()
    const [left, right] = [100, 300].map((x) => addMonster(battle, x, 100)) as [Monster, Monster]
    right.setPropValue(RoleProperties.move_speed_mul, -50)
    run(battle, 1)
    // With speed lowered by 50 percent the right monster covers half the distance, so the ratio of
    // the two ways is 2.
    expect((100 - left.rootNode.y) / (100 - right.rootNode.y)).toBeCloseTo(2)
    battle.field.getBattleGlobal().setDragToCenterSpeed(500)
    run(battle, 1)
    // The pull leads from 100 to 175 and from 300 to 245. Each monster stays in its own half and
    // does not end on the middle line at 210.
    expect([left, right].map(({ rootNode }) => Math.round(rootNode.x))).toEqual([175, 245])
    // A leap of 2000 would go far beyond the hero; it has to end at his line, -570.
    left.getMoveController().moveForward(2000)
    expect(left.rootNode.y).toBe(-570)
    battle.close()
  })

  it('meet the roles in each row once, in the columns that they cover', () => {
    const battle = duel()
    const met: CellPlace[] = []
    // The board is asked for the roles in the cells that a monster touches. The replacement notes
    // the cells and answers with no roles, so that nothing else comes of the meeting.
    battle.board.getHitRoleList = (cells) => {
      met.push(...cells)
      return []
    }
    // At x = 210 the monster stands between the columns with the centres 175 and 245 and covers
    // both, which are 2 and 3 when counted from zero.
    addMonster(battle, 210, 100, 19)
    run(battle, 11)
    expect(met).toEqual([0, 1, 2, 3, 4, 5].flatMap((rowIndex) => [2, 3].map((columnIndex) => ({ rowIndex, columnIndex }))))
    battle.close()
  })

  it('come out of a hole one after the other, and each goes its way', () => {
    const battle = duel()
    const monsterTypeId = DBData.getMonsterFightTypeId(9, 1)
    battle.field.addRefreshMonsterPoint(0, { time: 1, monsterTypeId, total: 3, point: { x: 105, y: 35 }, interval: 0.5, pathType: Path.LeftOut })
    run(battle, 6)
    // The hole opens for half a second.
    const seconds = battle.log.filter((line) => line.includes('spawn')).map((line) => parseInt(line) / 60)
    expect(seconds).toEqual([1.5, 2, 2.5].map((time) => expect.closeTo(time, 1)))
    expect(battle.field.getAIManager().getObjectList(AIObjectType.Monster).map(({ rootNode }) => rootNode.x)).toEqual([-35, -35, -35])
    battle.close()
  })
})

describe('who comes first', () => {
  const arrivalsOf = (battle: HeadlessBattle) => {
    const arrivals = () => battle.field.getAIManager().getObjectList(AIObjectType.Monster)
    battle.play(() => arrivals().length > 0)
    return arrivals().map(({ rootNode }) => rootNode)
  }

  it.each([1, 2, 3])('is the boss, out of the hole in the lane that was shown before the fight; on other days none is shown (%i)', (seed) => {
    const battle = new HeadlessBattle({ seed, record: startRecord({ stageId: 3, days: 4 }), roles: [], speed: 1 })
    const { field, board } = battle
    expect(board.bossLanes).toEqual([])
    field.endFight()
    // The lane has to be known once the day is prepared, so the battle is played only up to the
    // start of the fight before the first monster is waited for.
    battle.play(() => field.checkInFighting())
    const [boss, ...others] = arrivalsOf(battle)
    const hole = boss!.parent!.child('black hole')!
    // The boss, the hole and the lane shown on the board have to agree. They get their place in
    // different parts of the battle, and a second random choice in any of them would break the
    // match.
    expect([field.checkIsBossDay(), others, [boss!.x], [hole.x]]).toEqual([true, [], board.bossLanes, board.bossLanes])
    battle.close()
  })

  it('on the first day walks towards a role, wherever that stands when the fight begins', () => {
    const battle = new HeadlessBattle({ seed: 1, record: startRecord(), roles: [oneRole], speed: 1 })
    const { field, board } = battle
    field.endFight(true)
    battle.step()
    // Column 2 has its centre at 175. The role is moved after the day was prepared but before the
    // fight, so monsters at 385 show that the plan looks at the roles only when the fight begins.
    board.roles[0].rootNode.x = 385
    expect(new Set(arrivalsOf(battle).map(({ x }) => x))).toEqual(new Set([385]))
    battle.close()
  })
})
