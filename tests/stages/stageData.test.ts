/*
 * Checks the client's store of stage progress without a server: the tests feed it lists such as a
 * server would send, then read back what is open, passed, still allowed or waiting. The store is
 * one shared instance. Its stage records are emptied before each test, while the revive count and
 * the kept pick are looked after by the tests that touch them.
 */
import { beforeEach, expect, it } from 'vitest'
import { UserPropIds } from '../../common/account/UserConst'
import type { OfferItem } from '../../common/battle/picks/offers'
import { PropTypeConfig } from '../../common/battle/PropTypeConfig'
import { StageType } from '../../common/stages/StageConst'
import { UserData } from '../../src/account/UserData'
import { LocalStorageDefine } from '../../src/framework/LocalStorageDefine'
import { LocalStorageHelper } from '../../src/framework/LocalStorageHelper'
import { StageData } from '../../src/stages/StageData'

const { Main, Boss, Coin } = StageType
const stages = StageData.GetInstance()
const record = (stageID: number, stageDay = 0, dayGift: number[] = []) => ({ stageID, stageDay, dayGift })

beforeEach(() => stages.setAllStageData({ stageData: [] }))

it('before the server has told anything, only the first stage is open', () => {
  expect([1, 2].map((id) => stages.checkStageUnlocked(Main, id))).toEqual([true, false])
  expect([stages.checkStagePassed(Main, 1), stages.getStageHistoryMaxDay(Main, 1), stages.getStageFightTimes(Boss)]).toEqual([false, 0, 0])
})

it('a change touches the stages that it names, and no type that the server has not listed', () => {
  stages.setAllStageData({ stageData: [{ stageType: Main, fightTimes: 1, stageData: [record(1, 10), record(2, 3)] }] })
  stages.updateStageData({ stageType: Main, fightTimes: 2, stageData: [record(2, 7), record(3)] })
  stages.updateStageData({ stageType: Coin, fightTimes: 9, stageData: [record(1)] })
  // Stage 1 keeps its 10, since the change does not name it; stage 2 goes from 3 to 7, and stage 3
  // is new with day 0.
  expect([1, 2, 3].map((id) => stages.getStageHistoryMaxDay(Main, id))).toEqual([10, 7, 0])
  expect([2, 3].map((id) => stages.checkStagePassed(Main, id))).toEqual([true, false])
  expect([stages.getStageFightTimes(Main), stages.getStageFightTimes(Coin)]).toEqual([2, 0])
})

it('fights are limited where a limit is', () => {
  const left = (fightTimes: number) => {
    stages.setAllStageData({ stageData: [{ stageType: Boss, fightTimes, stageData: [] }] })
    return stages.getStageLeftFightTimes(Boss)
  }
  // Two fights are allowed, so 0 used leave 2 and 1 used leaves 1. Five used give 0, not -3: a
  // negative number has its own meaning, as -1 says that there is no limit.
  expect([0, 1, 5].map(left)).toEqual([2, 1, 0])
  expect(stages.getStageLeftFightTimes(Main)).toBe(-1)
})

it('a gift waits from its day on until it is taken', () => {
  const days = stages.getStageDaysAwardConfig(Main, 3)!.map(({ day }) => day)
  // Takes the best day reached in stage 3 and the days whose gifts are already taken.
  const waits = (best: number, taken: number[]) => {
    stages.setAllStageData({ stageData: [{ stageType: Main, fightTimes: 0, stageData: [record(1), record(2), record(3, best, taken)] }] })
    return stages.checkStageDayAwardUnReceived(Main, 3)
  }
  expect([waits(days[0] - 1, []), waits(days[0], []), waits(days[0], [days[0]])]).toEqual([false, true, false])
})

it('one revive a fight, until it is used', () => {
  stages.resetReviveTimes()
  expect(stages.getLeftReviveTimes()).toBe(1)
  UserData.GetInstance().updateUserInfoById(UserPropIds.revive_times, 1)
  expect(stages.getLeftReviveTimes()).toBe(0)
  // The count lives in shared user data, so the used revive is given back.
  stages.resetReviveTimes()
})

it('a kept pick outlives the run, and what cannot be read changes nothing', () => {
  const pick: OfferItem = { ...PropTypeConfig.config[0], propValue: 4 }
  stages.setKeepSkillData(pick)
  stages.resumeKeepSkill()
  expect(stages.getKeepSkillData()).toEqual(pick)
  // No battle could begin with these.
  for (const damaged of ['{', '5', '{}', JSON.stringify({ ...pick, effect_type: 99 }), '{"typeId":1,"isSkill":true}']) {
    // Neither broken JSON nor sound JSON of the wrong shape may replace the pick held in memory.
    LocalStorageHelper.SetItem(LocalStorageDefine.KEEP_SKILL_DATA, damaged)
    stages.resumeKeepSkill()
    expect(stages.getKeepSkillData(), damaged).toEqual(pick)
  }
  // A battle in another window has begun with it.
  LocalStorageHelper.RemoveItme(LocalStorageDefine.KEEP_SKILL_DATA)
  // A missing entry, unlike a damaged one, empties the memory too.
  stages.resumeKeepSkill()
  expect(stages.getKeepSkillData()).toBeNull()

  stages.setKeepSkillData(pick)
  stages.clearKeepSkillData()
  // Would bring the pick back if clearing had emptied the memory but not the storage.
  stages.resumeKeepSkill()
  expect(stages.getKeepSkillData()).toBeNull()
})
