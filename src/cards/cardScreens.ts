import { CardInfo } from './info/CardInfo'
import { CardMain } from './main/CardMain'
import { LevelUpSuccess } from './results/LevelUpSuccess'
import { QualityUpSuccess } from './results/QualityUpSuccess'

/** The screens of the cards, under their keys in the screen table. */
export const cardScreens = {
  CardMainUI: CardMain,
  CardInfoUI: CardInfo,
  CardLevelUpSuccessUI: LevelUpSuccess,
  CardQualityUpSuccessUI: QualityUpSuccess,
}
