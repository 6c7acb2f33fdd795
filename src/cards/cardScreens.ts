import { SelectAdvancedCard } from './advance/SelectAdvancedCard'
import { CardInfo } from './info/CardInfo'
import { CardMain } from './main/CardMain'
import { CardReset } from './resolve/CardReset'
import { CardResolve } from './resolve/CardResolve'
import { CardResolveList } from './resolve/CardResolveList'
import { LevelUpSuccess } from './results/LevelUpSuccess'
import { QualityUpSuccess } from './results/QualityUpSuccess'

/** The screens of the cards, under their keys in the screen table. */
export const cardScreens = {
  CardMainUI: CardMain,
  CardInfoUI: CardInfo,
  CardResetUI: CardReset,
  CardResolveUI: CardResolve,
  CardResolveListUI: CardResolveList,
  CardInfoSelectCostCardUI: SelectAdvancedCard,
  CardLevelUpSuccessUI: LevelUpSuccess,
  CardQualityUpSuccessUI: QualityUpSuccess,
}
