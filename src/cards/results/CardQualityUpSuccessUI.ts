import { BagItemIdx } from '../../../common/inventory/BagConst'
import { CardType } from '../../../common/inventory/CardConst'
import { type CardConfig, configOfCard, configOfKind } from '../../../common/inventory/CardRules'
import type { Message, MsgDef } from '../../../protocol/messages'
import type { Node } from '../../engine/Node'
import { AudioDefine } from '../../framework/AudioConst'
import { GameVars } from '../../framework/GameVars'
import { GuidePhase } from '../../framework/GuideConst'
import type { ListView } from '../../framework/lists/ListView'
import { UIBase } from '../../framework/UIBase'
import { BagData } from '../../inventory/BagData'
import { CardBase } from '../../inventory/faces/CardBase'
import { playBurst } from './Burst'
import type { CardProp } from '../details/CardInfoPropItem'
import { propsOfQuality } from './CardQualityUpPropItem'

type QualityUpReply = Message<typeof MsgDef.cl2gs.sc_role_card_quality_up_ret>

/** Seconds until all new values are there. */
const LOOK_TIME = 1.2

declare module '../../framework/ModuleDefine' {
  interface ScreenData { CardQualityUpSuccessUI: QualityUpReply }
}

/** Celebrates a card's new quality, and tells what it has brought. */
export class CardQualityUpSuccessUI extends UIBase<QualityUpReply> {
  roleCardNode!: Node
  heroCardNode!: Node
  burstNode!: Node
  propsListView!: ListView<CardProp>

  override onShow(reply?: QualityUpReply): void {
    // The tutorial goes on here when touches count, and covers the card: a beginner sees first what it has become.
    this.ignoreTouches(GameVars.guideMgr.checkGuideFinished() ? undefined : LOOK_TIME)
    playBurst(this.burstNode)
    GameVars.audio.playEffect(AudioDefine.EFFECT_CARD_LEVEL_UP)
    const card = BagData.GetInstance().getItem(reply?.itemID ?? 0)
    const config = configOfCard(card)
    if (!card || !config) return
    const isHero = config.type === CardType.Hero
    this.heroCardNode.active = isHero
    this.roleCardNode.active = !isHero
    const face = isHero ? this.heroCardNode : this.roleCardNode
    face.getBelow(CardBase)?.init(card)
    this.showProps(config)
  }

  override onClose(): void {
    GameVars.guideMgr.onHandleGuideStep(GuidePhase.Card_Up, 9)
  }

  private showProps(config: CardConfig): void {
    const last = configOfKind({
      [BagItemIdx.type_id]: config.type_id,
      [BagItemIdx.quality]: config.quality - 1,
      [BagItemIdx.level]: config.level,
    }, config.type)
    if (last) this.propsListView.setDataList(propsOfQuality(last, config))
  }
}
