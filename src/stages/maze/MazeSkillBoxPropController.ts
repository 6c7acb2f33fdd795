import type { OfferItem } from '../../../common/battle/picks/offers'
import { isSameSkill } from '../../../common/battle/skillIds'
import { Singleton } from '../../../common/Singleton'
import { acceptPick, drawOffer, type MazePick, type MazeTeam, offerOf, pickOf } from '../../../common/stages/maze/MazeBoxRules'
import { getRandomHeroSkillList } from '../../battle/picks/skillOffers'
import { platform } from '../../engine/platform'
import { LocalStorageDefine } from '../../framework/LocalStorageDefine'
import { LocalStorageHelper } from '../../framework/LocalStorageHelper'
import { CardData } from '../../inventory/CardData'
import { MazeStageData } from './MazeStageData'

/** What the boxes of one floor offer, by their cells. */
interface StoredOffers {
  readonly runId?: number
  readonly floor: number
  readonly offers: Readonly<Record<number, readonly MazePick[]>>
}

/** The offers of the maze's skill boxes, and what the player has picked from them. */
export class MazeSkillBoxPropController extends Singleton {
  /** A box offers the same until the player has picked, also after a reload. */
  getOffer(cell: number): readonly OfferItem[] {
    const box = MazeStageData.GetInstance().getGridConfig(cell) ?? {}
    const picks = MazeStageData.GetInstance().getPicks()
    // What the team can no longer get is gone.
    const kept = (this.readOffers()[cell] ?? []).map((pick) => acceptPick(box, this.team, picks, pick))
    const offer = kept.flatMap((pick) => (pick && offerOf(pick)) ?? [])
    return offer.length > 0 && offer.length === kept.length ? offer : this.getOpenBoxSelection(cell)
  }

  /** Draws a new offer, which stays with the box. */
  getOpenBoxSelection(cell: number): readonly OfferItem[] {
    const maze = MazeStageData.GetInstance()
    const offer = drawOffer(maze.getGridConfig(cell) ?? {}, this.team, maze.getPicks(), () => platform.random())
    const offers = { ...this.readOffers(), [cell]: offer.map(pickOf) }
    LocalStorageHelper.SetObject(LocalStorageDefine.MAZE_BOX_OFFERS, { runId: maze.getRunId(), floor: maze.getCurFloor(), offers } satisfies StoredOffers)
    return offer
  }

  /** All picks of the run: each fight begins with them. What another hero has learned this one has in his own form. */
  getStudyPropList(): OfferItem[] {
    const { heroSkills } = this.team
    return MazeStageData.GetInstance().getPicks().flatMap((pick) => {
      return heroSkills.find(({ typeId }) => isSameSkill(typeId, pick.id)) ?? offerOf(pick) ?? []
    })
  }

  private get team(): MazeTeam {
    const cards = CardData.GetInstance()
    return { roles: cards.getRoleFightTypeIdList(), heroSkills: getRandomHeroSkillList(cards.getFightingHeroGroupId()) }
  }

  private readOffers(): StoredOffers['offers'] {
    const stored = LocalStorageHelper.GetObject<StoredOffers>(LocalStorageDefine.MAZE_BOX_OFFERS)
    const maze = MazeStageData.GetInstance()
    return stored && maze.checkIsRun(stored.runId) && stored.floor === maze.getCurFloor() ? stored.offers : {}
  }
}
