import { DBData } from '../../../common/DBData'
import { BagItemIdx } from '../../../common/inventory/BagConst'
import type { CardConfig } from '../../../common/inventory/CardRules'
import { CommonDBData } from '../../../common/inventory/CommonDBData'
import { LocalStorageHelper } from '../../framework/LocalStorageHelper'
import { PlayerData } from '../../framework/PlayerData'
import { BagData } from '../../inventory/BagData'
import { CardData } from '../../inventory/CardData'
import { HeroDevelopLocalKey } from './HeroDevelopConst'

const { type_id, quality, level } = BagItemIdx
const { HERO_DEVELOP_HERO_RED_POINT } = HeroDevelopLocalKey

type SeenHeroes = Record<number, true>

/** Which heroes the player has, and which of them he has not looked at yet. */
export class HeroDevelopData extends PlayerData {
  /** By hero type; read from the device at the first question. */
  private _redPointRecord: SeenHeroes | null = null

  reset(): void {
    this._redPointRecord = null
  }

  checkHeroUnlocked(heroTypeId: number): boolean {
    return [...BagData.GetInstance().getHeroItemMap().values()].some((card) => card[type_id] === heroTypeId)
  }

  /** The hero that everybody starts with is nothing new. */
  checkShowHeroRedPoint(heroTypeId: number): boolean {
    const [firstHero] = CommonDBData.GetInitCardTypeGroup()
    return heroTypeId !== firstHero && this.checkHeroUnlocked(heroTypeId) && !this.seenHeroes[heroTypeId]
  }

  updateRedPoint(heroTypeId: number): void {
    if (this.seenHeroes[heroTypeId]) return
    this.seenHeroes[heroTypeId] = true
    LocalStorageHelper.SetObject(HERO_DEVELOP_HERO_RED_POINT, this.seenHeroes)
  }

  /** What the hero can become: at his highest quality and first level. */
  getHeroConfigByTypeId(heroTypeId: number): CardConfig | null {
    const maxQuality = CardData.GetInstance().getHeroConfigList().find((hero) => hero.type_id === heroTypeId)?.max_quality ?? 1
    return DBData.getHeroConfig({ [type_id]: heroTypeId, [quality]: maxQuality, [level]: 1 })
  }

  checkShowHallBottomRedPoint(): boolean {
    return CardData.GetInstance().getHeroConfigList().some((hero) => this.checkShowHeroRedPoint(hero.type_id))
  }

  private get seenHeroes(): SeenHeroes {
    return (this._redPointRecord ??= LocalStorageHelper.GetObject<SeenHeroes>(HERO_DEVELOP_HERO_RED_POINT) ?? {})
  }
}
