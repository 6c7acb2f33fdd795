import { RoleQuality } from '../../../common/battle/FighterConst'
import type { Item } from '../../../common/inventory/Bag'
import { BagItemIdx } from '../../../common/inventory/BagConst'
import { instantiate, type Prefab } from '../../engine/assets'
import { Animation } from '../../engine/Animation'
import { Component } from '../../engine/Component'
import type { Node } from '../../engine/Node'
import { Particles } from '../../engine/Particles'
import { tween } from '../../engine/tween'
import { AudioDefine } from '../../framework/AudioConst'
import { CCHelper } from '../../framework/CCHelper'
import { GameVars } from '../../framework/GameVars'
import type { RewardCard } from '../../inventory/faces/RewardCard'

/** Seconds until the next card turns. */
const RARE_TIME = 0.5
const ELITE_TIME = 1.25
/** Seconds for which an elite card trembles before it turns. */
const ELITE_PAUSE = 0.5
/** How far it comes forward. */
const ELITE_SCALE = 1.45
/** How far from the middle its own middle may then be. */
const ELITE_REACH = 220

/** A drawn card, which shows its back until it is turned. */
export class LotteryRewardItem extends Component {
  /** Above the card. */
  frameNode!: Node
  /** Turns. */
  cardNode!: Node
  card!: RewardCard
  /** Is shared by all cards. */
  veil!: Node
  blueQualityAnimaPrefab!: Prefab
  blueQualityFramePrefab!: Prefab
  purpleQualityAnimaPrefab!: Prefab
  purpleQualityFramePrefab!: Prefab
  private _cardInfo!: Item

  override onLoad(): void {
    CCHelper.PlayAnimation(this.cardNode, 'back')
  }

  init(card: Item): void {
    this._cardInfo = card
    this.card.init(card)
  }

  /** `done`: the next card may turn. */
  playOpenAnimation(done?: () => void): void {
    const quality = this._cardInfo[BagItemIdx.quality]
    if (quality === RoleQuality.Rare) this.playBlueQualityOpenAnimation(done)
    else if (quality === RoleQuality.Elite) this.playPurpleQualityOpenAnimation(done)
    else this.playNormalQualityOpenAnimation(done)
  }

  playNormalQualityOpenAnimation(done?: () => void): void {
    this.turn(2, done)
  }

  playBlueQualityOpenAnimation(done?: () => void): void {
    this.addEffect(this.blueQualityAnimaPrefab)
    this.turn(2, () => this.addFrame(this.blueQualityFramePrefab))
    if (done) this.scheduleOnce(done, RARE_TIME)
  }

  /** It comes to the front, trembles while everything else grows dark, and turns in its own light. */
  playPurpleQualityOpenAnimation(done?: () => void): void {
    const { node } = this
    this.dimOthers()
    this.addEffect(this.purpleQualityAnimaPrefab)
    const trembling = [4, -4, 4, -4, 4, 0].map((angle) => ({ to: { angle }, time: ELITE_PAUSE / 6 }))
    tween(node, ...trembling)
    // Near the edge of the screen it comes inwards too.
    const place = node.parent!.x
    const x = Math.max(-ELITE_REACH, Math.min(ELITE_REACH, place)) - place
    tween(
      node,
      { to: { x, scale: ELITE_SCALE }, time: ELITE_PAUSE, ease: 'quadOut' },
      { wait: ELITE_TIME - ELITE_PAUSE - 0.15 },
      { to: { x: 0, scale: 1 }, time: 0.15, ease: 'smooth' },
    )
    this.scheduleOnce(() => {
      GameVars.audio.playEffect(AudioDefine.EFFECT_CARD_QUALITY_UP)
      this.turn(1, () => this.addFrame(this.purpleQualityFramePrefab))
    }, ELITE_PAUSE)
    if (done) this.scheduleOnce(done, ELITE_TIME)
  }

  /** Of several elite cards that turn at once, the first one brings the dark for all. */
  private dimOthers(): void {
    const { veil } = this
    if (!veil.get(Animation)!.isPlaying) {
      veil.moveToTop()
      CCHelper.PlayDefaultAnimation(veil)
    }
    this.node.parent!.moveToTop()
  }

  private turn(speed: number, done?: () => void): void {
    GameVars.audio.playEffect(AudioDefine.EFFECT_AWARD_ITEM_SHOW)
    CCHelper.PlayAnimation(this.cardNode, 'front', this, done, speed)
  }

  /** Below the card. */
  private addEffect(prefab: Prefab): void {
    const effect = instantiate(prefab)
    this.node.insertChild(effect, 0)
    CCHelper.PlayDefaultAnimation(effect)
    effect.getBelow(Particles)?.restart()
  }

  private addFrame(prefab: Prefab): void {
    this.frameNode.addChild(instantiate(prefab))
  }
}
