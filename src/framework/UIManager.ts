import { instantiate, type Prefab } from '../engine/assets'
import { guarded } from '../engine/guard'
import { tellChange } from '../engine/lastChange'
import type { Node } from '../engine/Node'
import { dropTouch } from '../engine/touch'
import { GameVars } from './GameVars'
import type { ScreenEntry } from './ModuleDefine'
import { UIBase, UICacheType, UIOpenState } from './UIBase'
import { UIContainer, UIContainerType } from './UIContainer'
import { UILoaderMgr } from './UILoaderManager'

/** The screens of one layer. */
class UIPopManager {
  constructor(private readonly _rootNode: Node) {}

  getRootNode(): Node {
    return this._rootNode
  }

  addUI(node: Node): void {
    this._rootNode.addChild(node)
  }

  /** A screen that was opened first on another layer stays there, and comes to the top of that one. */
  changeToTop(node: Node): void {
    node.moveToTop()
  }
}

/** Seconds in which a screen that nobody has asked for is seen before it takes a touch. */
const UNASKED_TIME = 0.6

/** Opens, stacks and closes the screens. */
export class UIManager {
  /** Live screens in the order in which they were made. */
  private static readonly _uiMap = new Map<ScreenEntry, Node>()
  private static readonly _popManager = new Map<number, UIPopManager>()
  private static _uiContainer: UIContainer | null = null
  /** Those that are on their way without a tap. */
  private static readonly unasked = new Set<ScreenEntry>()

  /** Makes and shows a screen, or brings the live one to the top and shows it again. */
  static open<Data>(entry: ScreenEntry<Data> | null | undefined, layer: number, ...[data]: undefined extends Data ? [data?: Data] : [data: Data]): void {
    this.openAny(entry, layer, data)
  }

  /** The same for a screen that a table names: the compiler does not know what it is opened with. */
  static openAny(entry: ScreenEntry | null | undefined, layer: number, data?: unknown): void {
    if (!entry) return
    const layerScreens = this.getPopManager(layer)
    if (this.showAgain(entry, layerScreens, data)) return
    UILoaderMgr.load(entry, (error, prefab) => {
      if (this.showAgain(entry, layerScreens, data)) return
      if (!error && prefab && UILoaderMgr.checkLoadValid(entry)) this.make(entry, prefab, layerScreens, data)
    })
  }

  /** The same for what opens by itself: the tap that was on its way just then is not meant for it. */
  static openUnasked(entry: ScreenEntry, layer: number, data?: unknown): void {
    this.unasked.add(entry)
    this.openAny(entry, layer, data)
  }

  private static showAgain(entry: ScreenEntry, layerScreens: UIPopManager, data: unknown): boolean {
    const node = this._uiMap.get(entry)
    if (!node?.isValid) return false
    const wasHidden = !node.active
    layerScreens.changeToTop(node)
    this.show(entry, node, wasHidden, data)
    return true
  }

  private static make(entry: ScreenEntry, prefab: Prefab, layerScreens: UIPopManager, data: unknown): void {
    const node = instantiate(prefab)
    if (!screenOf(node)) {
      console.error(`The prefab of ${entry.prefabName} is no screen`)
      return
    }
    UILoaderMgr.addRef(entry)
    this.init(node)
    layerScreens.addUI(node)
    // Known before it is shown: it may find at once that it must close.
    this._uiMap.set(entry, node)
    this.show(entry, node, true, data)
  }

  static init(node: Node): void {
    guarded(() => screenOf(node)?.init())
  }

  static show(entry: ScreenEntry, node: Node, isAnimated: boolean, data?: unknown): void {
    node.active = true
    this.tellChange(node)
    // A finger that is down just now aims at what the screen covers.
    if (!screenOf(node)?.isPassing) dropTouch()
    screenOf(node)?.show(entry, isAnimated, data)
    if (this.unasked.delete(entry)) screenOf(node)?.ignoreTouches(UNASKED_TIME)
  }

  /** A screen comes or begins to go. */
  private static tellChange(node: Node): void {
    if (!screenOf(node)?.isPassing) tellChange()
  }

  /** Closes a screen, or gives up its pending load. */
  static close(entry: ScreenEntry | null | undefined, isAnimated = true): void {
    if (!entry) return
    const node = this._uiMap.get(entry)
    if (!node) {
      UILoaderMgr.close(entry)
      return
    }
    const screen = screenOf(node)
    const state = screen?.getUIOpenState()
    if (state === UIOpenState.ENTER_ANIMA || state === UIOpenState.SHOW) {
      this.tellChange(node)
      screen?.close(isAnimated)
    } else if (state === UIOpenState.CLOSE) this.remove(entry, node)
  }

  /** Closes all screens at once, without their exit animations; those that are still loading do not open any more. */
  static closeAll(): void {
    this.removeWhere(() => true)
    UILoaderMgr.closeAll()
  }

  /** The same for the screens of one layer. */
  static closeContainerUI(layer: number): void {
    const { name } = this.getPopManager(layer).getRootNode()
    this.removeWhere((node) => node.parent?.name === name)
  }

  /** Hidden screens are kept for the next opening, with all that they know: another player must not find it. */
  static destroyHidden(): void {
    for (const [entry, node] of [...this._uiMap]) {
      if (node.active) continue
      node.destroy()
      UILoaderMgr.decRef(entry)
      this._uiMap.delete(entry)
    }
  }

  private static removeWhere(isMeant: (node: Node) => boolean): void {
    for (const [entry, node] of [...this._uiMap]) {
      // Hooks of one screen may have closed the next.
      if (!node.isValid || this._uiMap.get(entry) !== node || !isMeant(node)) continue
      this.tellChange(node)
      this.remove(entry, node)
    }
  }

  private static remove(entry: ScreenEntry, node: Node): void {
    const screen = screenOf(node)
    if (screen?.getUICacheType() === UICacheType.CACHE) {
      screen.hide()
      return
    }
    screen?.destroyUI()
    UILoaderMgr.decRef(entry)
    // Its last hooks may have opened it anew.
    if (this._uiMap.get(entry) === node) this._uiMap.delete(entry)
  }

  /** The screen when it is open and not hidden. */
  static getScreen(entry: ScreenEntry): UIBase | null {
    const node = this._uiMap.get(entry)
    return node?.isValid && node.active ? screenOf(node) : null
  }

  /** Whether a screen is there, open or hidden. */
  static has(entry: ScreenEntry): boolean {
    return this._uiMap.has(entry)
  }

  /** What is open on a layer, apart from screens that only pass. */
  static openOn(layer: number): Node[] {
    return this.getPopManager(layer).getRootNode().children.filter((node) => node.active && !screenOf(node)?.isPassing)
  }

  /** The same on the layers of the popups. */
  static openPopups(): Node[] {
    return [UIContainerType.popUIType, UIContainerType.topPopUIType].flatMap((layer) => this.openOn(layer))
  }

  /** Whether a screen stands open with no other over it, apart from those that only pass. */
  static isOnTop(screen: UIBase): boolean {
    const screens = Object.values(UIContainerType).flatMap((layer) => this.openOn(layer)).filter(screenOf)
    return screens.at(-1) === screen.node && screen.getUIOpenState() === UIOpenState.SHOW
  }

  static getPopManager(layer: number): UIPopManager {
    this._uiContainer ??= GameVars.uiRootNode.get(UIContainer)!
    const known = this._popManager.get(layer)
    if (known) return known
    const made = new UIPopManager(this._uiContainer.GetContainer(layer))
    this._popManager.set(layer, made)
    return made
  }
}

function screenOf(node: Node): UIBase | null {
  return node.get(UIBase)
}
