/*
 * Drives UIManager through opening, showing and closing, and reads the result from a shared log
 * into which the hooks of the test screens write. register puts a Screen under the path of an
 * entry, open asks for it, and run or stepFrame lets the load and the clips of 0.2 seconds go on.
 * logged empties the log as it reads it, so an expectation covers what happened since the last
 * reading. The app is launched once, and screens left open are closed before the next test.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { launch } from '../../src/app/launch'
import { Animation, type Clip } from '../../src/engine/Animation'
import { addPrefabs } from '../../src/engine/assets'
import { Button } from '../../src/engine/Button'
import { stepFrame } from '../../src/engine/frame'
import { part } from '../../src/engine/jsxRuntime'
import { touchEnd, touchStart } from '../../src/engine/touch'
import { AppFacade } from '../../src/framework/AppFacade'
import { GameVars } from '../../src/framework/GameVars'
import { ModuleDefine, type ScreenEntry, screenPath } from '../../src/framework/ModuleDefine'
import { UIBase, UICacheType, UIOpenState } from '../../src/framework/UIBase'
import { UIContainerType } from '../../src/framework/UIContainer'
import { UIManager } from '../../src/framework/UIManager'
import { run } from '../support/stage'

declare module '../../src/framework/AppFacade' {
  // Merges HELLO with a string body into the interface for the type checker; nothing of it exists
  // at run time.
  interface NotificationBodies { HELLO: string }
}

const log: string[] = []
const logged = () => log.splice(0)
const { popUIType, topPopUIType, hudUIType } = UIContainerType

class Screen extends UIBase<string> {
  constructor(cacheType: UICacheType) {
    super()
    this._cacheType = cacheType
  }
  override init() { log.push('init') }
  override onShow(data?: string) { log.push(`show ${data}`) }
  override onHide() { log.push('hide') }
  override onClose() { log.push('close') }
  /**
   * Also called for a screen without clips, and then before onShow; with an enter clip it comes
   * after it, when the clip has ended.
   */
  override onEnterAnimationFinished() {
    super.onEnterAnimationFinished()
    log.push('entered')
  }
  override listNotificationInterests() { return ['HELLO'] }
  override onRegister() { this._notifiMap.set('HELLO', (name: string) => log.push(`hello ${name}`)) }
}

const move = (name: string): Clip => ({ name, duration: 0.2, tracks: [{ field: 'scale', keys: [[0, 0.9], [0.2, 1]] }] })
const clips = [move('enter'), move('exit')]

function register(entry: ScreenEntry, cacheType: UICacheType, isAnimated = false): void {
  addPrefabs({
    [screenPath(entry)]: () => (
      <node name={entry.prefabName} parts={[new Screen(cacheType), ...(isAnimated ? [part(Animation, { clips })] : [])]}>
        <Button w={100} h={100} onClick={() => log.push(`click ${entry.prefabName}`)} />
      </node>
    ),
  })
}

const open = (entry: ScreenEntry, data?: string, layer: number = popUIType) => UIManager.openAny(entry, layer, data)
const stateOf = (entry: ScreenEntry) => UIManager.getScreen(entry)?.getUIOpenState()
/**
 * Hits the Button that register puts into a screen, so the log names the screen that took the
 * touch.
 */
const tap = () => { touchStart(360, 720); touchEnd(360, 720) }

beforeAll(() => {
  launch()
  run(0.1)
  register(ModuleDefine.MailUI, UICacheType.DESTROY, true)
  register(ModuleDefine.MailInfoUI, UICacheType.DESTROY)
  register(ModuleDefine.RankUI, UICacheType.DESTROY)
  register(ModuleDefine.HallUI, UICacheType.CACHE, true)
})
beforeEach(() => {
  UIManager.closeAll()
  // Closing makes the hooks write, so the log is emptied after it and not before.
  logged()
})

test('a screen is set up, loaded and shown before its first frame', () => {
  class Order extends UIBase {
    override init() { log.push('init') }
    override onLoad() { log.push('load') }
    override onShow() { log.push('show') }
    override start() { log.push('start') }
    override update() {
      log.push('update')
      this.enabled = false
    }
  }
  addPrefabs({ [screenPath(ModuleDefine.MoreUI)]: () => <node parts={[new Order()]} /> })
  open(ModuleDefine.MoreUI)
  run(0.1)
  expect(logged()).toEqual(['init', 'load', 'show', 'start', 'update'])
})

test('a screen enters, is shown again in place, and leaves with its exit clip', () => {
  const pop = vi.spyOn(GameVars.audio, 'playEffect')
  open(ModuleDefine.MailUI, 'a')
  // Nothing has happened yet: the screen arrives with the next frame, even one of no duration.
  expect(logged()).toEqual([])
  stepFrame(0)
  expect(logged()).toEqual(['init', 'show a'])
  expect(stateOf(ModuleDefine.MailUI)).toBe(UIOpenState.ENTER_ANIMA)
  open(ModuleDefine.MailUI, 'b')
  // Showing it again sets the state to SHOW at once, while the enter clip still runs and reports
  // its end later. The sound is played for the opening only.
  expect(stateOf(ModuleDefine.MailUI)).toBe(UIOpenState.SHOW)
  run(0.3)
  expect(logged()).toEqual(['show b', 'entered'])
  expect(pop.mock.calls).toEqual([['effect_pop_ui']])

  AppFacade.ins.sendNotification('HELLO', 'one')
  UIManager.close(ModuleDefine.MailUI)
  UIManager.close(ModuleDefine.MailUI)
  // News stops with the call of close, but onClose waits for the end of the exit clip, and the
  // second close adds nothing.
  AppFacade.ins.sendNotification('HELLO', 'two')
  expect(logged()).toEqual(['hello one'])
  // Opened on its way out it hears again, and leaves all the same.
  run(0.1)
  open(ModuleDefine.MailUI, 'c')
  AppFacade.ins.sendNotification('HELLO', 'three')
  expect(stateOf(ModuleDefine.MailUI)).toBe(UIOpenState.SHOW)
  // The two runs of 0.1 make up the 0.2 of the exit clip, which showing the screen again did not
  // stop.
  run(0.1)
  expect(logged()).toEqual(['show c', 'hello three', 'close'])
  expect(UIManager.getScreen(ModuleDefine.MailUI)).toBeNull()

  // Closed while it enters, it never counts as entered.
  open(ModuleDefine.MailUI)
  stepFrame(0)
  UIManager.close(ModuleDefine.MailUI)
  run(0.3)
  expect(logged()).toEqual(['init', 'show undefined', 'close'])
})

test('a screen that finds nothing to show can close itself at once', () => {
  class Empty extends UIBase {
    override onShow() { this.closeSelf() }
  }
  for (const parts of [[], [part(Animation, { clips })]]) {
    addPrefabs({ [screenPath(ModuleDefine.PiggyBankUI)]: () => <node name="empty" parts={[new Empty(), ...parts]} /> })
    open(ModuleDefine.PiggyBankUI)
    run(0.5)
    expect(UIManager.getScreen(ModuleDefine.PiggyBankUI)).toBeNull()
  }
})

test('a screen on its way out takes no touch, and keeps it from what lies below', () => {
  for (const entry of [ModuleDefine.RankUI, ModuleDefine.MailUI]) {
    open(entry)
    run(0.3)
  }
  logged()
  tap()
  UIManager.close(ModuleDefine.MailUI)
  tap()
  open(ModuleDefine.MailUI, 'again')
  tap()
  // The second and third tap leave no trace: MailUI is on its way out, even after it was shown
  // again, and RankUI below it has its Button in the same place but gets nothing.
  expect(logged()).toEqual(['click MailUI', 'show again'])
  run(0.7)
  logged()
  tap()
  expect(logged()).toEqual(['click RankUI'])
  open(ModuleDefine.MailUI)
  run(0.7)
  logged()
  tap()
  expect(logged()).toEqual(['click MailUI'])
})

test('a cached screen is hidden, and comes back as the same node', () => {
  open(ModuleDefine.HallUI, 'a')
  run(0.3)
  const first = UIManager.getScreen(ModuleDefine.HallUI)
  logged()
  UIManager.close(ModuleDefine.HallUI, false)
  expect(logged()).toEqual(['hide', 'close'])
  UIManager.close(ModuleDefine.HallUI)
  expect(logged()).toEqual(['hide', 'close'])
  open(ModuleDefine.HallUI, 'b')
  // No frame is needed and init is missing, since the hidden screen is used again instead of being
  // loaded.
  expect(logged()).toEqual(['show b'])
  expect(stateOf(ModuleDefine.HallUI)).toBe(UIOpenState.ENTER_ANIMA)
  expect(UIManager.getScreen(ModuleDefine.HallUI)).toBe(first)
  run(0.1)
  UIManager.close(ModuleDefine.HallUI)
  run(0.1)
  // A showing during the exit clip of a hidden screen starts anew and stays.
  UIManager.closeAll()
  open(ModuleDefine.HallUI, 'c')
  run(0.5)
  // The exit clip was half done when the screen was hidden; its end must not hide the new showing.
  expect(stateOf(ModuleDefine.HallUI)).toBe(UIOpenState.SHOW)
})

test('what is asked while a screen loads happens when it arrives', () => {
  open(ModuleDefine.MailInfoUI, 'a')
  open(ModuleDefine.MailInfoUI, 'b')
  stepFrame(0)
  // Both requests reach the one screen that arrives, in the order of asking.
  expect(logged()).toEqual(['init', 'entered', 'show a', 'show b'])
  UIManager.closeAll()
  logged()

  // The whole folder is given up: neither of its screens comes.
  register(ModuleDefine.RewardUI, UICacheType.DESTROY)
  register(ModuleDefine.RewardPopUI, UICacheType.DESTROY)
  open(ModuleDefine.RewardUI)
  open(ModuleDefine.RewardPopUI)
  UIManager.close(ModuleDefine.RewardUI)
  run(0.1)
  expect(logged()).toEqual([])
  open(ModuleDefine.RewardPopUI)
  run(0.1)
  // A single showing: the opening that was given up is not made up for later.
  expect(logged()).toEqual(['init', 'entered', 'show undefined'])
})

test('a screen that opens comes, also when the last one of its folder goes meanwhile', () => {
  for (const entry of [ModuleDefine.BattleSettlementEndUI, ModuleDefine.BattleUI]) register(entry, UICacheType.DESTROY)
  open(ModuleDefine.BattleSettlementEndUI)
  run(0.1)
  open(ModuleDefine.BattleUI, 'the next fight', hudUIType)
  // Here a screen on display is closed, not the loading one, so the folder's pending load goes on.
  UIManager.closeContainerUI(popUIType)
  run(0.1)
  expect(UIManager.getScreen(ModuleDefine.BattleUI)).not.toBeNull()
})

test('a screen whose prefab is missing or broken does not open, and the next opening tries again', () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {})
  const nowhere = { moduleName: 'Nowhere', prefabName: 'NowhereUI' }
  open(nowhere)
  run(0.1)
  addPrefabs({ [screenPath(nowhere)]: () => { throw new Error('broken') } })
  open(nowhere)
  run(0.1)
  expect(UIManager.getScreen(nowhere)).toBeNull()
  expect(error).toHaveBeenCalled()
  register(ModuleDefine.TowerUI, UICacheType.DESTROY)
  open(ModuleDefine.TowerUI)
  run(0.1)
  expect(logged()).toEqual(['init', 'entered', 'show undefined'])
  error.mockRestore()
})

test.each([UICacheType.DESTROY, UICacheType.CACHE])('a screen goes, hears no more news and opens again, whichever of its hooks fail (cache type %i)', (cacheType) => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {})
  const fail = (): never => { throw new Error('broken') }
  class Broken extends Screen {
    /**
     * As fields these are set on the instance and hide the logging methods of Screen; the enter
     * hook and the HELLO handler are left, which is why only they appear in the log.
     */
    override init = fail
    override onShow = fail
    override onExitAnimationFinished = fail
    override onHide = fail
    override onClose = fail
  }
  const entry = { moduleName: 'Broken', prefabName: `BrokenUI${cacheType}` }
  addPrefabs({ [screenPath(entry)]: () => <node parts={[new Broken(cacheType), part(Animation, { clips })]} /> })
  // Both ways of closing are tried in turn, and the second round shows that failing hooks did not
  // keep the screen from opening again.
  for (const close of [() => UIManager.close(entry), () => UIManager.closeAll()]) {
    open(entry)
    run(0.3)
    AppFacade.ins.sendNotification('HELLO', 'you')
    expect([logged(), stateOf(entry)]).toEqual([['entered', 'hello you'], UIOpenState.SHOW])
    close()
    run(0.3)
    // Other screens had to close, too.
    logged()
    AppFacade.ins.sendNotification('HELLO', 'ghost')
    expect([logged(), UIManager.openOn(popUIType)]).toEqual([[], []])
  }
  // The cached one is only hidden after closing, so it has to be destroyed, or its failing hooks
  // would stay around for later tests.
  UIManager.destroyHidden()
  error.mockRestore()
})

test('screens stay on the layer they were opened on, the last opened above, and a layer closes as one', () => {
  register(ModuleDefine.BagUI, UICacheType.CACHE)
  open(ModuleDefine.BagUI, '', hudUIType)
  // Asked for on layer 99, MailUI ends up on the one of popUIType, as the names below show.
  open(ModuleDefine.MailUI, '', 99)
  open(ModuleDefine.MailInfoUI, '', topPopUIType)
  run(0.3)
  open(ModuleDefine.RankUI, '', popUIType)
  run(0.3)
  // Asking for another layer does not move MailUI there; it only rises above RankUI on its own.
  open(ModuleDefine.MailUI, '', topPopUIType)
  const names = (layer: number) => UIManager.getPopManager(layer).getRootNode().children.filter(({ active }) => active).map(({ name }) => name)
  expect(names(popUIType)).toEqual(['RankUI', 'MailUI'])
  UIManager.closeContainerUI(popUIType)
  // Read without a frame in between: MailUI has an exit clip, but closing a layer does not wait
  // for it.
  expect(names(popUIType)).toEqual([])
  expect(names(topPopUIType)).toEqual(['MailInfoUI'])
  expect(names(hudUIType)).toEqual(['BagUI'])
})
