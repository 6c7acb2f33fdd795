import { LoginManager } from '../account/login/LoginManager'
import type { LoginUI } from '../account/login/LoginUI'
import { BattleFieldManager } from '../battle/field/BattleFieldManager'
import { platform } from '../engine/platform'
import type { CommonTipsUI } from '../framework/CommonTipsUI'
import { GameVars } from '../framework/GameVars'
import { ModuleDefine, type ScreenEntry } from '../framework/ModuleDefine'
import { PopOutManager } from '../framework/PopOutManager'
import type { UIBase } from '../framework/UIBase'
import { UIContainerType } from '../framework/UIContainer'
import { UIManager } from '../framework/UIManager'
import { HallData } from '../hall/HallData'
import { pause } from '../render/pause'

// Only while the game is developed: each change loads the page anew, and the player comes back by himself to where he was.

type ScreenKey = keyof typeof ModuleDefine

interface Place {
  /** Of the developer's own server; the built client keeps no password. */
  account: string
  password: string
  hallTab: HallData['lastShowUIIndex']
  isInBattle: boolean
  /** What was open over the hall. */
  popups: { key: ScreenKey; data?: unknown }[]
}

/** Kept by the tab of the browser, as long as it is open. */
const storageKey = 'place'
/** Seconds after which the developer goes on by hand. */
const PATIENCE = 15

const openedWith = new Map<ScreenKey, unknown>()

export async function comeBack(): Promise<void> {
  watchPopups()
  const place = JSON.parse(sessionStorage.getItem(storageKey) ?? 'null') as Place | null
  if (place) await goTo(place).catch((error: unknown) => console.warn(error))
  // A page that is left before that keeps the old place.
  addEventListener('pagehide', remember)
}

function watchPopups(): void {
  const open = UIManager.openAny.bind(UIManager)
  const keys = new Map<ScreenEntry, ScreenKey>(Object.entries(ModuleDefine).map(([key, entry]) => [entry, key as ScreenKey]))
  UIManager.openAny = (entry, layer, data) => {
    const key = entry && keys.get(entry)
    if (key && layer === UIContainerType.popUIType) {
      openedWith.delete(key)
      openedWith.set(key, data)
    }
    open(entry, layer, data)
  }
}

function remember(): void {
  if (UIManager.getScreen(ModuleDefine.LoginUI)) {
    sessionStorage.removeItem(storageKey)
    return
  }
  const manager = LoginManager.GetInstance()
  const hall = HallData.GetInstance()
  const place: Place = {
    account: manager.account,
    password: manager['accountPassword'],
    hallTab: hall.currShowUIIndex < 0 ? hall.lastShowUIIndex : hall.currShowUIIndex,
    isInBattle: BattleFieldManager.GetInstance().getCurShowBattleField() !== null,
    popups: [...openedWith].filter(([key, data]) => UIManager.getScreen(ModuleDefine[key]) && isPlain(data)).map(([key, data]) => ({ key, data })),
  }
  sessionStorage.setItem(storageKey, JSON.stringify(place))
}

/** Whether a value is the same after it was written down and read again. */
function isPlain(value: unknown): boolean {
  if (typeof value !== 'object' || value === null) return typeof value !== 'function'
  const isRecord = [Object.prototype, Array.prototype].includes(Object.getPrototypeOf(value) as object)
  return isRecord && Object.values(value).every(isPlain)
}

async function goTo({ account, password, hallTab, isInBattle, popups }: Place): Promise<void> {
  const login = await screen<LoginUI>('LoginUI')
  login.accountEditBox.text = account
  login.passwordEditBox.text = password
  login.onClickLogin()
  await until(() => LoginManager.GetInstance().curSelectGSInfo && platform.loaded() === 1)
  // Offers would lie over what he was looking at.
  PopOutManager.GetInstance().offers = []
  HallData.GetInstance().lastShowUIIndex = hallTab
  login.onClickLogin()
  await screen('HallUI')
  await until(() => GameVars.guideMgr.isReady)
  if (isInBattle) (await screen<CommonTipsUI>('CommonTipsUI')).onClickSure()
  else for (const { key, data } of popups) UIManager.openAny(ModuleDefine[key], UIContainerType.popUIType, data)
}

async function screen<Screen extends UIBase>(key: ScreenKey): Promise<Screen> {
  return await until(() => UIManager.getScreen(ModuleDefine[key])) as Screen
}

async function until<Found>(find: () => Found): Promise<NonNullable<Found>> {
  for (const end = Date.now() + PATIENCE * 1000; Date.now() < end;) {
    const found = find()
    if (found) return found
    await pause(0.05)
  }
  throw new Error(`In vain: ${find}`)
}
