import { DBData } from '../../common/DBData'
import { BagItemIdx, type ItemRecord } from '../../common/inventory/BagConst'
import { fightTypeIdOfCard } from '../../common/inventory/CardRules'
import type { HeroTypeRow } from '../../common/inventory/HeroTypeConfig'
import { PlayerData } from '../framework/PlayerData'
import { BagData } from './BagData'

const { group_id, type_id } = BagItemIdx

/** Stands in a formation where no card is. */
export const EMPTY_SLOT = -1
const emptyFormation: readonly number[] = Object.freeze(Array.from({ length: 5 }, () => EMPTY_SLOT))

/** The formation: the item ids of one hero and four roles. Its lists are replaced, never changed in place. */
export class CardData extends PlayerData {
  /** As the server last sent it; empty until then. */
  private _fightCardList: readonly number[] = []
  /** As the player edits it. */
  private _tempFightCardList: readonly number[] = []
  /** Whether the player has looked at a card since it last could grow, by item id. */
  private readonly _redPointRecord = new Map<number, boolean>()

  reset(): void {
    this._fightCardList = []
    this._tempFightCardList = []
    this._redPointRecord.clear()
  }

  setFightCardList(itemIds: readonly number[]): void {
    this.startRedPoints(itemIds)
    this._fightCardList = itemIds
    this._tempFightCardList = itemIds
  }

  setTempFightCardList(itemIds: readonly number[]): void {
    this.startRedPoints(itemIds)
    this._tempFightCardList = itemIds
  }

  getFightCardList(): readonly number[] {
    return this._fightCardList.length > 0 ? this._fightCardList : emptyFormation
  }

  getFightRoleCardList(): readonly number[] {
    return this.getFightCardList().slice(1)
  }

  getTempFightCardList(): readonly number[] {
    return this._tempFightCardList
  }

  /** What the next change builds on: the edited formation, whose answer may be on its way, unless it has an empty slot. */
  getWantedFightCardList(): readonly number[] {
    return this.checkTempFightCardGroup() ? this._tempFightCardList : this.getFightCardList()
  }

  /** Whether the edited formation has no empty slot. */
  checkTempFightCardGroup(): boolean {
    return this._tempFightCardList.length > 0 && !this._tempFightCardList.includes(EMPTY_SLOT)
  }

  /** Whether a fight can start: the formation is complete, and its cards are in the bag. */
  checkFightCardGroup(): boolean {
    const roles = this.getRoleFightTypeIdList()
    return this.getHeroFightTypeIdList() > 0 && roles.length > 0 && roles.every((fightTypeId) => fightTypeId > 0)
  }

  /** Whether a card stands in the formation, as it is or as it is being edited. */
  checkIsInFormation(itemId: number): boolean {
    return this._fightCardList.includes(itemId) || this._tempFightCardList.includes(itemId)
  }

  getFightingHeroGroupId(): number {
    return this.heroCard()?.[group_id] ?? -1
  }

  getFightingHeroTypeId(): number {
    return this.heroCard()?.[type_id] ?? -1
  }

  /** The fight type id of the hero; 0 when there is none. */
  getHeroFightTypeIdList(): number {
    return fightTypeIdOfCard(this.heroCard())
  }

  /** The fight type ids of the four roles, with 0 for a slot that is empty or whose card is gone. Whom this page does not know stays at home. */
  getRoleFightTypeIdList(): number[] {
    const bag = BagData.GetInstance()
    return this.getFightRoleCardList().filter((itemId) => !bag.checkIsUnseen(itemId)).map((itemId) => fightTypeIdOfCard(bag.getItem(itemId)))
  }

  /** The role cards that a formation leaves over. */
  getRoleShowCardList(formation: readonly number[]): ItemRecord[] {
    return BagData.GetInstance().getRoleCardList(formation.slice(1))
  }

  getHeroConfigList(): readonly HeroTypeRow[] {
    return DBData.getHeroTypeConfigList()
  }

  updateRedPointRecordById(itemId: number, isSeen: boolean): void {
    this._redPointRecord.set(itemId, isSeen)
  }

  checkShowRedPoint(itemId: number): boolean {
    return !this._redPointRecord.get(itemId)
  }

  clearRedPointRecord(): void {
    this._redPointRecord.clear()
  }

  /** For a hero whom this page does not know his best other one fights. */
  private heroCard(): ItemRecord | undefined {
    const bag = BagData.GetInstance()
    const [hero] = this.getFightCardList()
    return bag.checkIsUnseen(hero) ? bag.getHeroCardList()[0] : bag.getItem(hero)
  }

  /** A card that enters the formation has not been looked at; one that leaves it is forgotten. */
  private startRedPoints(itemIds: readonly number[]): void {
    itemIds.forEach((itemId, slot) => {
      const former = this._fightCardList[slot]
      if (former === itemId) return
      if (former !== undefined) this._redPointRecord.delete(former)
      this._redPointRecord.set(itemId, false)
    })
  }
}
