import { type BooksRow, HeroBooksConfig, RoleBooksConfig } from '../cards/BooksConfig'
import { indexBy, indexByPair } from '../table'
import { CardAvatarConfig } from './CardAvatarConfig'
import { CardLevelUpCost } from './CardLevelUpCost'
import { CardQualityUpCost } from './CardQualityUpCost'
import { CardResetCost, type CardResetCostRow } from './CardResetCost'

/** The indexes of the tables that price a card's growth and place its figure. */
export class CardDBData {
  static readonly getLevelUpCostConfig = indexBy('level', CardLevelUpCost)
  static readonly getQualityUpCostConfig = indexBy('quality', CardQualityUpCost)
  /** By type id, then fight level. */
  static readonly getCardAvatarConfig = indexByPair('type_id', 'fight_level', CardAvatarConfig)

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
