import { TempleSkillType } from '../../../common/cards/TempleConst'
import { UIManager } from '../../framework/UIManager'
import { HallModuleIndex } from '../../hall/HallConst'
import { HallSceneTypeUI } from '../../hall/HallSceneTypeUI'
import { CardNotification } from '../../inventory/CardNotification'
import { TempleData } from '../TempleData'
import { TempleNotification } from '../TempleNotification'
import type { TempleListView } from './TempleListView'

const SCROLL_TIME = 0.4
/** In the order of their bars. */
const tracks = [TempleSkillType.Prop, TempleSkillType.Skill]

/** The skill temple: a ladder that the player climbs with his level. */
export class TempleUI extends HallSceneTypeUI {
  scrollview!: TempleListView

  protected override readonly reactions = {
    [TempleNotification.ON_TEMPLE_SKILL_DATA]: () => this.showList(false),
    [TempleNotification.ON_TEMPLE_SKILL_LEVEL_UP_RET]: ({ upSkillType }: { upSkillType: number }) => this.onLearnt(upSkillType as TempleSkillType),
    [TempleNotification.ON_TEMPLE_LIST_SCROLL]: (place: { desWorldY: number; idx: number }) => this.scrollview.scrollToDesPos(place),
    [TempleNotification.ON_TEMPLE_WAITING]: () => this.scrollview.updateDataList(TempleData.GetInstance().getDataList()),
    // The skills of some steps are those of the hero who fights.
    [CardNotification.ON_FIGHT_CARD_LIST_UPDATE]: () => this.showList(false),
  }

  override onShow(): void {
    this.showEnterAnimation(HallModuleIndex.Temple)
    this.showList(true)
  }

  private onLearnt(track: TempleSkillType): void {
    this.showList(false, track)
    this.scrollview.celebrate(tracks.indexOf(track), TempleData.GetInstance().getProgressIdx(track))
  }

  /** Shows how far a track has come: this one, or the one that lies behind, of those that can go on if there are any. */
  showList(isFirst: boolean, track?: TempleSkillType): void {
    const temple = TempleData.GetInstance()
    const steps = temple.getDataList()
    const learnable = tracks.filter((type) => temple.checkCanLearn(type))
    const shown = track ? [track] : learnable.length > 0 ? learnable : tracks
    const target = Math.min(...shown.map((type) => temple.getProgressIdx(type)), steps.length - 1)
    if (isFirst) {
      this.scrollview.setDataList(steps)
      this.scrollview.setToIndex(target)
    } else {
      this.scrollview.updateDataList(steps)
      // The light of an open popup lies on its step.
      if (UIManager.openPopups().length === 0) this.scrollview.scrollToIndex(target, SCROLL_TIME)
    }
    this.scrollview.setProgressBar(...tracks.map((type) => temple.getProgressIdx(type)))
  }
}
