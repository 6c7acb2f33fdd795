import { type BooksRow, HeroBooksConfig, RoleBooksConfig } from '../cards/BooksConfig'
import { indexPairs, indexRows, lazy } from '../table'
import { CardAvatarConfig } from './CardAvatarConfig'
import { CardLevelUpCost } from './CardLevelUpCost'
import { CardQualityUpCost } from './CardQualityUpCost'
import { CardResetCost, type CardResetCostRow } from './CardResetCost'

/** The indexes of the tables that price a card's growth and place its figure. */
export class CardDBData {
  static readonly getLevelUpCostConfig = lazy(() => indexRows([CardLevelUpCost], (row) => row.level))
  static readonly getQualityUpCostConfig = lazy(() => indexRows([CardQualityUpCost], (row) => row.quality))
  /** By type id, then fight level. */
  static readonly getCardAvatarConfig = lazy(() => indexPairs(CardAvatarConfig, (row) => row.type_id, (row) => row.fight_level))

  static getRoleBooksConfig(): readonly BooksRow[] {
    return RoleBooksConfig.config
  }

  static getHeroBooksConfig(): readonly BooksRow[] {
    return HeroBooksConfig.config
  }

  static getCardResetCostConfig(): CardResetCostRow {
    return CardResetCost.config[0]
  }
}
