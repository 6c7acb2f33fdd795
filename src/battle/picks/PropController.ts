import { BattlePropEffectType } from '../../../common/battle/BattleConst'
import type { OfferItem, PropOffer, SkillOffer } from '../../../common/battle/picks/offers'
import { isSameSkill } from '../../../common/battle/skillIds'
import { DBData } from '../../../common/DBData'
import { GameUtils } from '../../framework/GameUtils'
import { GameVars } from '../../framework/GameVars'
import { GuidePhase } from '../../framework/GuideConst'
import type { BattleGlobal } from '../field/BattleGlobal'
import type { PicksSave, StudyRecord } from '../records'
import { applyProp } from './applyProp'
import { actsAlone } from './keptPicks'
import { OfferDrawer } from './OfferDrawer'

/** The copies of one pick that can be kept. */
const MOST_KEPT = 3

const Effect = BattlePropEffectType

/** A pick as the pause screen lists it. */
export type StudiedProp =
  | (SkillOffer & { readonly studyTimes: number })
  | {
      readonly typeId: number
      readonly isSkill?: false
      readonly icon: string
      readonly quality: number
      readonly studyTimes: number
      /** All picks of the prop. */
      readonly itemList: readonly PropOffer[]
    }

/** The offers of one battle, and what the player has picked from them. */
export class PropController {
  private readonly drawer: OfferDrawer
  /** By prop id. */
  private readonly pickedProps = new Map<number, PropOffer[]>()
  /** By skill type. */
  private readonly studies = new Map<number, StudyRecord>()
  private readonly heroBulletSkills = new Map<number, SkillOffer>()

  constructor(private readonly global: BattleGlobal) {
    this.drawer = new OfferDrawer(global, this)
  }

  // Offers

  getOpenBoxPropSelection(boxLevel: number): OfferItem[] {
    const isGuided = GameVars.guideMgr.checkShowGuide(GuidePhase.Battle)
    return isGuided ? this.drawer.drawGuide() : this.drawer.drawBox(boxLevel)
  }

  getLevelUpSelection(): OfferItem[] {
    return this.drawer.drawLevelUp()
  }

  // Picks

  /** Applies a pick; `isAtStart` for those with which the battle begins. */
  onSelectPropItem(item: OfferItem | null | undefined, isAtStart = false): void {
    if (!item) return
    this.global.getBattleField().log('pick', item.typeId)
    if (item.isSkill) this.onSelectSkill(item)
    else this.onSelectProp(this.drawer.toThisBattle(item), isAtStart)
  }

  private onSelectProp(item: PropOffer, isAtStart: boolean): void {
    const picks = this.pickedProps.get(item.id) ?? []
    this.pickedProps.set(item.id, [...picks, item])
    applyProp(this.global, item, isAtStart)
  }

  private onSelectSkill(item: SkillOffer): void {
    this.global.getBattleField().onStudyPassiveSkill(item)
    const { studyTimes = 0, propItem = item } = this.studies.get(item.typeId) ?? {}
    this.studies.set(item.typeId, { studyTimes: studyTimes + 1, propItem })
    if (item.isHero && item.isBulletSkill) this.heroBulletSkills.set(item.typeId, item)
  }

  getPropTimes(propId: number): number {
    return this.pickedProps.get(propId)?.length ?? 0
  }

  /** Whether the skill was learned, at whatever level: the role's card may have grown since. */
  checkStudySkill(skillTypeId: number): boolean {
    return [...this.studies.keys()].some((learned) => isSameSkill(learned, skillTypeId))
  }

  /** Every learned skill by its type, the first one first. */
  getStudyRecords(): ReadonlyMap<number, StudyRecord> {
    return this.studies
  }

  getHeroStudiedBulletSkill(): ReadonlyMap<number, SkillOffer> {
    return this.heroBulletSkills
  }

  // Lists

  /** For the pause screen, the best ones first. */
  getStudiedProp(): StudiedProp[] {
    const skills = [...this.studies.values()].map(({ studyTimes, propItem }) => ({ ...propItem, studyTimes }))
    const props = [...this.pickedProps.values()].flatMap((picks) => {
      const [{ typeId, icon, quality, show_in_pause, effect_type }] = picks as [PropOffer]
      if (!show_in_pause) return []
      const groups = effect_type === Effect.Enter_Fight_Level ? picks.map((pick) => [pick]) : [picks]
      return groups.map((itemList) => ({ typeId, icon, quality, studyTimes: itemList.length, isSkill: false as const, itemList }))
    })
    return [...skills, ...props].sort((a, b) => b.quality - a.quality)
  }

  /** What the player may keep for the next battle. */
  getKeepSkillList(): OfferItem[] {
    const skills = [...this.studies.values()].flatMap(({ studyTimes, propItem }) => {
      return propItem.is_keep === 1 ? Array.from({ length: Math.min(MOST_KEPT, studyTimes) }, () => propItem) : []
    })
    const props = [...this.pickedProps].flatMap(([id, picks]) => {
      const prop = DBData.getPropTypeConfig().get(id)
      if (prop?.is_keep !== 1) return []
      return prop.effect_type === Effect.Enter_Fight_Level ? picks : picks.slice(0, MOST_KEPT)
    })
    return [...skills, ...props].filter((pick) => actsAlone(pick, this.global.getRoleTypeIdList()))
  }

  // Saving

  getLocalTempData(): PicksSave {
    return {
      selectPropMapData: Object.fromEntries(this.pickedProps),
      skillIdTimesMapData: Object.fromEntries(this.studies),
      heroBulletSkillData: Object.fromEntries(this.heroBulletSkills),
      studyOrder: [...this.studies.keys()],
    }
  }

  resumeFromTempData(save: PicksSave | undefined): void {
    GameUtils.objectToNumberMap(save?.selectPropMapData, this.pickedProps)
    fillInOrder(this.studies, save?.skillIdTimesMapData, save?.studyOrder)
    fillInOrder(this.heroBulletSkills, save?.heroBulletSkillData, save?.studyOrder)
  }
}

/** Takes the entries of a save, those first that are named first. */
function fillInOrder<Value>(map: Map<number, Value>, saved?: Readonly<Record<string, Value>>, order: readonly number[] = []): void {
  const entries = GameUtils.objectToNumberMap(saved)
  for (const id of [...order, ...entries.keys()]) {
    const value = entries.get(id)
    if (value) map.set(id, value)
  }
}
