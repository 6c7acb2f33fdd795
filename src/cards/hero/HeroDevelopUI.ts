/*
 * Connects the hero tab to the rest of the game: it turns notifications about the bag, the tapped
 * row and the fighting cards into calls on HeroInfoView, which does the drawing. Showing the tab
 * starts that view afresh.
 */
import { BagType } from '../../../common/inventory/BagConst'
import { GameUtils } from '../../framework/GameUtils'
import { HallModuleIndex } from '../../hall/HallConst'
import { HallSceneTypeUI } from '../../hall/HallSceneTypeUI'
import { BagNotification } from '../../inventory/BagNotification'
import { CardNotification } from '../../inventory/CardNotification'
import { HeroDevelopNotice } from './HeroDevelopConst'
import type { HeroInfoView } from './HeroInfoView'

/** The tab on which the player chooses his hero. */
export class HeroDevelopUI extends HallSceneTypeUI {
  heroInfo!: HeroInfoView

  protected override readonly reactions = {
    // Changes to other kinds of bag item are passed over, since the locks and red points in the
    // row depend on cards.
    [BagNotification.ON_BAG_ITEMS_UPDATE]: ({ bagType }: { bagType: number }) => { if (bagType === BagType.TYPE_CARD) this.heroInfo.showList() },
    [HeroDevelopNotice.HERO_DEVELOP_SWITCH_SHOW_HERO_LIST_ITEM]: (index: number) => this.heroInfo.onSwitchHero(index),
    [CardNotification.ON_FIGHT_CARD_LIST_UPDATE]: () => this.heroInfo.showHeroInfo(),
  }

  override onShow(): void {
    this.showEnterAnimation(HallModuleIndex.HeroDevelop)
    this.heroInfo.init()
  }

  onClickEquip(): void {
    GameUtils.PopCenterTips('功能暂未开放')
  }
}
