import { SelectAdvancedCard } from './advance/SelectAdvancedCard'
import { HeroDevelop } from './hero/HeroDevelop'
import { CardBooks } from './books/CardBooks'
import { CardBooksItemInfo } from './books/CardBooksItemInfo'
import { CardInfo } from './info/CardInfo'
import { CardMain } from './main/CardMain'
import { CardReset } from './resolve/CardReset'
import { CardResolve } from './resolve/CardResolve'
import { CardResolveList } from './resolve/CardResolveList'
import { Temple } from './temple/Temple'
import { TempleSkillTips, TempleUpdate } from './temple/StepPopups'
import { LevelUpSuccess } from './results/LevelUpSuccess'
import { QualityUpSuccess } from './results/QualityUpSuccess'

/** The screens of the cards, under their keys in the screen table. */
export const cardScreens = {
  CardMainUI: CardMain,
  CardBooksUI: CardBooks,
  CardBooksItemInfoUI: CardBooksItemInfo,
  HeroDevelopUI: HeroDevelop,
  TempleUI: Temple,
  TempleSkillTipsUI: TempleSkillTips,
  TempleUpdateUI: TempleUpdate,
  CardInfoUI: CardInfo,
  CardResetUI: CardReset,
  CardResolveUI: CardResolve,
  CardResolveListUI: CardResolveList,
  CardInfoSelectCostCardUI: SelectAdvancedCard,
  CardLevelUpSuccessUI: LevelUpSuccess,
  CardQualityUpSuccessUI: QualityUpSuccess,
}
