/*
 * Plays whole battles without a display and checks that they can be won, repeated and resumed. A
 * battle is fixed by its seed, record, roles, speed and inputs, and its log is what two runs are
 * compared by. Along the way it keeps a save in local storage, which readBattleSave checks before
 * a new battle is started from it. The resume tests therefore stop a battle at a chosen point,
 * close it and pass the save on as tempData.
 */
import { describe, expect, it, vi } from 'vitest'
import { BattleProperties } from '../../common/battle/BattleConst'
import { RoleProperties } from '../../common/battle/FighterConst'
import { DBData } from '../../common/DBData'
import { FightResult } from '../../common/stages/StageConst'
import { readBattleSave } from '../../src/battle/field/readBattleSave'
import { GameUtils } from '../../src/framework/GameUtils'
import { LocalStorageDefine } from '../../src/framework/LocalStorageDefine'
import { LocalStorageHelper } from '../../src/framework/LocalStorageHelper'
import { HeadlessBattle } from '../support/battle/HeadlessBattle'
import { placeRoles, startRecord } from '../support/battle/stages'

const record = startRecord()
const start = { seed: 7, record, roles: placeRoles(20, 3, record.roleTypeIdList), speed: 1 }

const { BATTLE_DATA } = LocalStorageDefine
const { Attack_Mul, DayAddStep } = BattleProperties
const readSave = () => readBattleSave()!

describe('a whole battle', () => {
  it('is won after its last day, and the server hears of every day', () => {
    const battle = new HeadlessBattle(start).play()
    expect(battle.result).toMatchObject({ result: FightResult.WIN, days: 10, stageId: 1 })
    expect(battle.wonDays).toEqual([1, 2, 3, 4, 5, 6, 7, 8, 9, 10])
    battle.close()
  })

  it('can be fought again from its seed and its inputs', () => {
    const faster = { ...start, speed: 1.5 }
    const battle = new HeadlessBattle(faster).play()
    battle.close()
    const { inputs, frame, log } = battle
    expect(inputs.length).toBeGreaterThan(1)
    expect(HeadlessBattle.replay({ ...faster, inputs }, frame)).toEqual(log)
    // The second replay shows that the first left nothing behind that sways the next. The other
    // seed must give another log, or equal logs would prove little.
    expect(HeadlessBattle.replay({ ...faster, inputs }, frame)).toEqual(log)
    expect(HeadlessBattle.replay({ ...faster, inputs, seed: 8 }, frame)).not.toEqual(log)
  })

  it('goes on from its save as it was', () => {
    // Each play runs on until its condition holds: first until six days are won, then until the
    // board has something in later, so that the save is from a battle under way.
    new HeadlessBattle(start).play(({ wonDays }) => wonDays.length === 6).play(({ board }) => board.later.length > 0).close()
    const save = readSave()
    expect(save.curDay).toBeGreaterThan(5)
    const resumed = { ...start, record: { ...record, days: save.curDay, isResume: true, tempData: save } }
    const again = () => {
      const battle = new HeadlessBattle(resumed)
      // Starting must leave the save as it was. The second time the first battle has been played
      // on in between, so the same save has to be in place again.
      expect(readSave()).toEqual(save)
      battle.play().close()
      return battle.log
    }
    expect(again()).toEqual(again())
  })

  it('brings the hero back once, however often it is taken up again', () => {
    const battle = new HeadlessBattle(start)
    battle.field.getHero()!.resurrection(50)
    // Plays on into day 2, so that the save read next knows of the resurrection.
    battle.play(({ field }) => field.getBattleGlobal().getCurDay() === 2).close()
    const save = readSave()
    const again = new HeadlessBattle({ ...start, record: { ...record, days: save.curDay, isResume: true, tempData: save } })
    const hero = again.field.getHero()!
    hero.setPropValue(RoleProperties.hp, 0)
    hero.resurrection(50)
    // The one resurrection was used up before the save, so this call must leave the hero at 0.
    expect(hero.getPropValue(RoleProperties.hp)).toBe(0)
    again.close()
  })

  it('goes on from a save that lacks what can be done without', () => {
    new HeadlessBattle(start).play(({ wonDays }) => wonDays.length === 2).close()
    // These fields may be absent, but null in their place counts as damage, as the next test shows
    // for skillGrowProps.
    const missing = { skillGrowProps: undefined, buffGrowProps: undefined, globalTargetPropList: undefined }
    // Percentages may well be negative.
    const weakened = { propData: { [Attack_Mul]: -10 }, bulletDamageMulMapData: { 1: -40 } }
    // A speed of 0 is accepted as well, while 100 is refused below.
    LocalStorageHelper.SetObject(BATTLE_DATA, { ...readSave(), ...missing, ...weakened, curFightSpeed: 0 })
    const save = readSave()
    const battle = new HeadlessBattle({ ...start, record: { ...record, days: save.curDay, isResume: true, tempData: save } })
    battle.play(({ wonDays }) => wonDays.length === 1).close()
    expect(battle.wonDays).toEqual([save.curDay])
  })

  it('cannot go on from a damaged save', () => {
    new HeadlessBattle(start).play(({ wonDays }) => wonDays.length === 2).close()
    const save = readSave()
    const [cell] = save.fightRoleList
    // A skill that exists, so that the huge number of study times is what makes its entry wrong.
    const study = { typeId: [...DBData.getAllSkillTypeConfig().keys()][0] }
    const damages: [string, unknown][] = [
      ['curDay', 99],
      ['stageId', 'one'],
      ['propData', { 4000: null }],
      ['propData', { [DayAddStep]: -50 }],
      ['killCount', -1],
      ['curLevel', -1],
      ['roleTypeIdList', []],
      ['skillGrowProps', null],
      ['fightRoleList', [{ ...cell, fightTypeId: 7 }]],
      ['fightRoleList', [{ ...cell, fightLevel: -1 }]],
      ['fightRoleList', undefined],
      ['propControllerData', {}],
      ['propControllerData', { ...save.propControllerData, studyOrder: null }],
      ['curFightSpeed', 100],
      ['propControllerData', { ...save.propControllerData, skillIdTimesMapData: { 1: { studyTimes: 1e9, propItem: study } } }],
    ]
    const tell = vi.spyOn(GameUtils, 'PopCenterTips').mockImplementation(() => {})
    const errors = vi.spyOn(console, 'error').mockImplementation(() => {})
    for (const [field, value] of damages) {
      // Writes the save anew each time with one field spoiled, since a refused save is also
      // deleted from storage.
      LocalStorageHelper.SetObject(BATTLE_DATA, { ...save, [field]: value })
      expect(readBattleSave(), field).toBeNull()
      expect(LocalStorageHelper.GetItem(BATTLE_DATA)).toBeNull()
    }
    // Each refusal tells the player once and logs one error.
    for (const told of [tell, errors]) expect(told).toHaveBeenCalledTimes(damages.length)
  })
})
