/*
 * Checks which features and jump links are open for a player's progress, asking ModuleData, the
 * opening rules and the feature registry. Progress comes in through functions on services, which
 * are called at the time of the question, so a test moves the player on by replacing one.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { ModuleId } from '../../common/account/ModuleId'
import { ModuleOpenConfig } from '../../common/account/ModuleOpenConfig'
import { moduleOpenState } from '../../common/account/ModuleOpenRules'
import { featureOf, registerFeature } from '../../src/framework/features'
import { ModuleData } from '../../src/framework/ModuleData'
import { services } from '../../src/framework/services'
import { JumpManager } from '../../src/hall/JumpManager'

const modules = ModuleData.GetInstance()
/** No feature has this id. */
const NO_FEATURE = 999
// Only the progress is put back before a test; canJump and registered features stay as an earlier
// test has left them.
beforeEach(() => Object.assign(services, { playerLevel: () => 1, unlockedMainStages: () => 1 }))

test('every feature has its conditions', () => {
  expect(ModuleOpenConfig.config.map(({ id }) => id)).toEqual(Object.values(ModuleId))
  // One condition is far exceeded and the other just missed, so the reason has to name the right
  // one: four stages of five, then level 1 of 2.
  expect(moduleOpenState(ModuleId.Boss, { level: 9, mainStages: 4 })).toEqual({ isOpen: false, reason: '需要到达第5关' })
  expect(moduleOpenState(ModuleId.MonthCard, { level: 1, mainStages: 9 })).toEqual({ isOpen: false, reason: '玩家等级达到2级可解锁' })
  expect(moduleOpenState(NO_FEATURE, { level: 99, mainStages: 99 })).toEqual({ isOpen: false, reason: '' })
})

test('features open as soon as the player has come far enough', () => {
  const { Card, MonthCard, FruitMachine, StagePassPort, HeroDevelop } = ModuleId
  const open = () => [Card, MonthCard, FruitMachine, StagePassPort, HeroDevelop].map((id) => modules.checkModuleOpen(id))
  expect(open()).toEqual([true, false, false, false, false])
  services.playerLevel = () => 2
  expect(open()).toEqual([true, true, true, false, false])
  services.unlockedMainStages = () => 2
  expect(open()).toEqual([true, true, true, true, true])
  expect([9, NO_FEATURE].map((id) => modules.getModuleNameByModuleId(id))).toEqual(['通行证', ''])
})

test('a jump link is open when it leads somewhere and the feature there is open', () => {
  const { Farm, Boss, SpecialStage, SignSeven, SevenTask, Bag, FruitMachine } = ModuleId
  for (const id of [Farm, Boss, SpecialStage, SignSeven, Bag, FruitMachine]) registerFeature(id, {})
  registerFeature(SevenTask, { checkIsOpen: () => false })
  services.canJump = (id) => JumpManager.GetInstance().canJump(id)
  const open = () => Array.from({ length: 40 }, (_, index) => index).filter((id) => modules.checkModuleOpenByJumpId(id))
  // Link ids are compared with feature ids here. SevenTask is closed by its own check, and
  // SpecialStage and Bag stay out although they are registered.
  expect(open()).toEqual([Farm, SignSeven])
  Object.assign(services, { playerLevel: () => 2, unlockedMainStages: () => 5 })
  expect(open()).toEqual([Farm, Boss, SignSeven, FruitMachine])
})

test('a feature that fails counts as closed, and keeps nobody from asking the others', () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {})
  const fail = (): never => { throw new Error('broken') }
  registerFeature(ModuleId.Rank, { checkIsOpen: fail, getRedPoint: fail })
  expect([featureOf(ModuleId.Rank).checkIsOpen(), featureOf(ModuleId.Rank).getRedPoint()]).toEqual([false, false])
  // One report for each of the two calls: the error is logged and answered with false instead of
  // reaching the caller.
  expect(error).toHaveBeenCalledTimes(2)
  error.mockRestore()
})
