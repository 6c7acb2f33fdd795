import type { StageType } from '../../../common/stages/StageConst'
import type { Reactions } from '../../framework/AppFacade'
import { UIBase } from '../../framework/UIBase'
import { HallNotification } from '../../hall/HallNotification'
import type { HallTopView } from '../../hall/HallTopView'
import type { ItemInfo, ItemInfoView } from '../../inventory/ItemInfoView'
import { FarmNotification } from '../FarmNotification'
import type { FarmFightCardView } from '../formation/FarmFightCardView'

/** A mode's own screen over the hall; `ModeScreen` is its frame. */
export class ModeUI<Data = unknown> extends UIBase<Data> {
  hallTopView!: HallTopView
  fightCardView!: FarmFightCardView
  /** Counts the mode's tickets. */
  itemInfoView: ItemInfoView | null = null

  /** Its own reactions take these in. Who goes on to the shop wants to see it. */
  protected readonly frameReactions = { [HallNotification.SHOW_HALL_SCENE_MODULE]: () => this.closeSelf() }

  /** As well as these, if it shows its stages. */
  protected onStageNews(type: StageType, react: () => void): Reactions {
    return {
      [FarmNotification.ON_ALL_STAGE_DATA_UPDATE]: react,
      [FarmNotification.ON_STAGE_DATA_UPDATE]: (changed) => { if (changed === type) react.call(this) },
    }
  }

  protected showFrame(ticket?: ItemInfo): void {
    const name = this.getMediatorName()
    this.hallTopView.init(name)
    this.fightCardView.init(name)
    this.itemInfoView?.init(name, ticket)
  }
}
