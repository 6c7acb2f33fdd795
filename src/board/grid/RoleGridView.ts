import { BattleGridType } from '../../../common/battle/BattleConst'
import { RoleProperties } from '../../../common/battle/FighterConst'
import { DBData } from '../../../common/DBData'
import { BattleNotification } from '../../battle/BattleNotification'
import { RoleCell } from '../../battle/board'
import { ObjectPoolManager } from '../../battle/field/ObjectPoolManager'
import type { Role } from '../../battle/fighters/Role'
import { EffectThing } from '../../effects/EffectThing'
import { Animation } from '../../engine/Animation'
import { instantiate, type Prefab } from '../../engine/assets'
import type { Node, Point } from '../../engine/Node'
import { type Easing, stopTweens, tween, type Tween } from '../../engine/tween'
import { AppFacade } from '../../framework/AppFacade'
import { CCHelper } from '../../framework/CCHelper'
import { isGoldBean } from '../model/BoardModel'
import type { GridInfo } from './GridInfo'
import { ReplayedEffect } from './ReplayedEffect'
import { RoleVisual } from './RoleVisual'
import { TalkBubble } from './TalkBubble'

/** Seconds in which roles of a match fly together, and in which the stronger one then grows. */
const CHANGE_TIME = 0.2
/** The stronger one is seen from the first size on, and leaps to the second before it fits its cell. */
const POP = { from: 0.5, to: 1.3 } as const
const SLIDE_TIME = 0.3
const FLASH_TIME = 3
/** An opening box whose figure has not come yet opens after so many seconds. */
const OPEN_TIME = 1
const TRADE_TIME = 0.5
const FADE_TIME = 0.3
/** Opacity of a role that cannot fight, during the fight. */
const FAINT = 110
const KEEP_TIMES = { leave: 0.5, comeBack: 0.3 } as const
const MAX_LEVEL_TIP = { y: -25, time: 0.27 }

/** One cell of the board with the role that stands in it: it shows what the board decides. */
export class RoleGridView extends RoleCell {
  /** Stays when the role has left the board: the next one is made of it. */
  role: Role | null = null
  info!: GridInfo
  /** The role says its line when it has risen. */
  showTalk = false

  upgradeAnimaPrefab!: Prefab
  longPressEffectPrefab!: Prefab
  blowUpEffectPrefab!: Prefab
  talkPrefab!: Prefab
  roleRootNode!: Node
  /** Holds the figures of the role's levels. */
  levelRootNode!: Node
  animaRootNode!: Node
  maskRootNode!: Node

  private visual: RoleVisual | null = null
  private slide: Tween | null = null
  private upgradeEffect!: ReplayedEffect
  private blowUpEffect!: ReplayedEffect
  private longPressEffect: Node | null = null
  private isTalking = false

  override onLoad(): void {
    this.upgradeEffect = new ReplayedEffect(this.animaRootNode, this.upgradeAnimaPrefab)
    this.blowUpEffect = new ReplayedEffect(this.animaRootNode, this.blowUpEffectPrefab)
  }

  get isGoldBeanGrid(): boolean {
    return this.role !== null && isGoldBean(this.role)
  }

  private get fightLevel(): number {
    return this.role?.getPropValue(RoleProperties.fight_level) ?? 0
  }

  // Place

  /** Moves the cell to another position; `done` follows only a movement. */
  updateGridInfo(info: GridInfo, isAnimated = false, time = SLIDE_TIME, done?: () => void, ease: Easing = 'quadOut'): void {
    this.info = info
    this.slide?.stop()
    if (isAnimated) this.slideTo(info, time, done, ease)
    else this.node.setPosition(info.posX, info.posY)
    this.updateGridProp()
  }

  /** Moves to where a position is seen; the cell stays what it is. */
  slideTo({ posX, posY }: GridInfo, time: number, done?: () => void, ease: Easing = 'quadOut'): void {
    this.slide?.stop()
    this.slide = tween(this.node, { to: { x: posX, y: posY }, time, ease }, { call: () => done?.() })
  }

  /** What the cell lends to its role. */
  private updateGridProp(): void {
    if (!this.role || this.isGoldBeanGrid) return
    this.role.removeGridPropValue()
    const { gridType, propId, propValue } = this.info.girdTypeData ?? {}
    if (gridType === BattleGridType.ROLE_PROP && propId && propValue) this.role.setGridPropValue(propId, propValue)
  }

  // The figure

  /** Shows the role at its present level, and nothing else. */
  updateRoleShow(): void {
    this.levelRootNode.destroyChildren()
    this.endEffects()
    if (this.role) this.visual = new RoleVisual(this.levelRootNode, this.role.data.group_id, this.fightLevel)
    this.showTalk = false
    this.node.active = true
  }

  /** Who was taken away while he shot has left a flash that still waits in the hidden cell. */
  private endEffects(): void {
    const effects = this.node.children.flatMap(({ components }) => components.filter((part) => part instanceof EffectThing))
    for (const effect of effects) effect.recover()
  }

  /** It is about to match. */
  announceMatch(): void {
    this.visual?.setOutline(true)
    this.standStill()
    tween(this.levelRootNode, { to: { scale: 1.18 }, time: 0.1, ease: 'quadOut' }, { to: { scale: 1 }, time: 0.12 })
  }

  /** Flies to the one that it makes stronger, and is gone. */
  playDisappear(target: Point): void {
    this.unschedule(this.endFlash)
    if (!this.visual) return
    this.visual.setOutline(true)
    const to = { x: target.x - this.node.x, y: target.y - this.node.y, scale: 0.5 }
    tween(this.visual.node, { to, time: CHANGE_TIME, ease: 'smooth' }, { call: () => this.hideRole() })
  }

  /** The role's level has changed: its old figure gives way to the new one. */
  playUpgradeAnimation(): void {
    this.unschedule(this.endFlash)
    const old = this.visual?.node
    if (old) tween(old, { to: { scale: 1.15 }, time: CHANGE_TIME }, { call: () => old.destroy() })
    if (!this.role) return
    this.visual = new RoleVisual(this.levelRootNode, this.role.data.group_id, this.fightLevel)
    const { node } = this.visual
    node.scale = 0
    this.node.moveToTop()
    tween(
      node,
      { wait: CHANGE_TIME },
      {
        call: () => {
          node.scale = POP.from
          this.upgradeEffect.play()
        },
      },
      { to: { scale: POP.to }, time: CHANGE_TIME / 2, ease: 'quadOut' },
      { to: { scale: 1 }, time: CHANGE_TIME / 2, ease: 'smooth' },
      { call: () => this.onUpgraded() },
    )
  }

  /** A neighbour has grown: the figure gives way for a moment, the cell stays where it is. */
  nudge(x: number, y: number): void {
    tween(this.levelRootNode, { to: { x, y }, time: 0.07, ease: 'quadOut' }, { to: { x: 0, y: 0 }, time: 0.25, ease: 'backOut' })
  }

  private standStill(): void {
    stopTweens(this.levelRootNode)
    this.levelRootNode.setPosition(0, 0)
  }

  private onUpgraded(): void {
    this.role?.initSkill()
    if (this.showTalk) this.showFightTalk()
    this.showTalk = false
    this.showMaxLevelTips()
  }

  /** A gold bean that has become a box. */
  playOpenBoxAnimation(done: () => void): void {
    const finish = () => {
      this.hideRole()
      done()
    }
    if (!this.visual?.playAttack(finish)) this.scheduleOnce(finish, OPEN_TIME)
  }

  // The player's finger

  /** Stands out among the others while the finger holds it. */
  lift(): void {
    // After uneven frames a last bit of its way may be left.
    this.slide?.stop()
    this.cancelSelectFlash()
    this.node.moveToTop()
    this.visual?.setOutline(true)
    this.pose(1.15)
  }

  putDown(): void {
    this.visual?.setOutline(false)
    this.pose(1)
  }

  private pose(scale: number): void {
    this.standStill()
    tween(this.levelRootNode, { to: { scale }, time: 0.1, ease: 'quadOut' })
  }

  private readonly endFlash = (): void => this.visual?.setOutline(false)

  showSelectFlash(): void {
    this.visual?.setOutline(true)
    tween(this.node, { to: { scale: 1.1 }, time: 0.05 }, { to: { scale: 1 }, time: 0.05 })
    this.scheduleOnce(this.endFlash, FLASH_TIME)
  }

  cancelSelectFlash(): void {
    this.unschedule(this.endFlash)
    this.endFlash()
  }

  showLongPressEffect(): void {
    if (this.longPressEffect) return
    this.longPressEffect = instantiate(this.longPressEffectPrefab)
    this.animaRootNode.addChild(this.longPressEffect)
  }

  hideLongPressEffect(): void {
    this.longPressEffect?.destroy()
    this.longPressEffect = null
  }

  onLongPressRemove(done: () => void): void {
    this.hideLongPressEffect()
    if (this.visual) tween(this.visual.node, { to: { scale: 0 }, time: CHANGE_TIME })
    this.blowUpEffect.play(() => {
      this.hideRole()
      done()
    })
  }

  // Leaving the board

  onDragOut(): void { this.hideRole() }
  onSwallow(): void { this.hideRole() }
  onSeckill(): void { this.hideRole() }
  onClear(): void { this.hideRole() }

  private hideRole(): void {
    this.cancelSelectFlash()
    this.hideLongPressEffect()
    this.upgradeEffect.hide()
    this.levelRootNode.destroyChildren()
    this.visual = null
    this.showTalk = false
    this.node.active = false
  }

  /** A role that is kept after a boss leaves for a moment, and comes back at another place. */
  onKeepRoleDisappear(): void {
    this.scheduleOnce(() => { this.node.active = false }, KEEP_TIMES.leave)
  }

  onKeepRoleShow(): void {
    this.node.active = true
    const figure = this.levelRootNode
    figure.scale = 0
    tween(figure, { wait: KEEP_TIMES.comeBack }, { to: { scale: 1 }, time: CHANGE_TIME, ease: 'backOut' })
  }

  /** A shuffled role vanishes from its place, and appears at another one. */
  playRoleRandomDisappear(): void {
    this.grow(0)
  }

  playRoleRandomAppear(): void {
    this.grow(1)
  }

  private grow(scale: number): void {
    if (!this.visual) return
    stopTweens(this.visual.node)
    tween(this.visual.node, { to: { scale }, time: TRADE_TIME, ease: 'smooth' })
  }

  // Words and marks

  private showFightTalk(): void {
    const line = this.role && DBData.roleTalkConfig.get(this.role.data.group_id)?.show_talk[this.fightLevel]
    if (!line || this.isTalking) return
    const pools = ObjectPoolManager.getInstance()
    const talkNode = pools.getFightTalkNode(this.talkPrefab)
    AppFacade.ins.sendNotification(BattleNotification.SHOW_FIGHT_TALK_BUBBLE, { talkNode })
    this.isTalking = true
    talkNode.get(TalkBubble)?.say(line, this.node, () => {
      this.isTalking = false
      pools.recycleFightTalkNode(talkNode)
    })
  }

  private showMaxLevelTips(): void {
    if (this.fightLevel < (this.role?.data.max_fight_level ?? Infinity)) return
    const pools = ObjectPoolManager.getInstance()
    const tips = pools.getMaxLevelTips()
    this.node.addChild(tips)
    tips.setPosition(0, MAX_LEVEL_TIP.y)
    CCHelper.PlayAnimation(tips.getBelow(Animation)?.node)
    this.scheduleOnce(() => pools.recoverMaxLevelTips(tips), MAX_LEVEL_TIP.time)
  }

  // During a fight

  /** Those who have fought hop for joy, one column after another. */
  cheer(): void {
    if (this.fightLevel <= 0 || !this.visual) return
    const hop = (y: number) => [{ to: { y }, time: 0.1, ease: 'quadOut' as const }, { to: { y: 0 }, time: 0.1 }]
    tween(this.levelRootNode, { wait: this.info.gridX * 0.04 }, ...hop(18), ...hop(9))
  }

  /** All rest under a shade; those who cannot fight yet are grey and faint besides. */
  showMaskRootNode(isShown: boolean): void {
    const isFaint = isShown && this.fightLevel <= 0
    this.maskRootNode.active = isShown
    this.visual?.setGray(isFaint)
    tween(this.levelRootNode, { to: { opacity: isFaint ? FAINT : 255 }, time: FADE_TIME })
  }

  /** Puts the shade over the role, or under it. */
  showMask(isOver: boolean): void {
    this.maskRootNode.siblingIndex = isOver ? Infinity : 0
  }
}
