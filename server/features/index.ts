import type { Feature } from '../Feature'
import { adverts } from './adverts'
import { bag } from './bag'
import { books } from './books'
import { cardGrowth } from './cardGrowth'
import { chips } from './chips'
import { collections } from './collections'
import { cycleGifts } from './cycleGifts'
import { dailyItems } from './dailyItems'
import { dailyRecharge } from './dailyRecharge'
import { energy } from './energy'
import { fights } from './fights'
import { firstRecharge } from './firstRecharge'
import { formation } from './formation'
import { fruitMachine } from './fruitMachine'
import { gifts } from './gifts'
import { guide } from './guide'
import { idleAwards } from './idleAwards'
import { level } from './level'
import { lottery } from './lottery'
import { mail } from './mail'
import { mall } from './mall'
import { maze } from './maze'
import { missions } from './missions'
import { monthCards } from './monthCards'
import { passSeasons } from './passes'
import { piggyBank } from './piggyBank'
import { playerValues } from './playerValues'
import { onlineAwards } from './onlineAwards'
import { products } from './products'
import { profile } from './profile'
import { ranks } from './ranks'
import { redeem } from './redeem'
import { rounds } from './rounds'
import { signIn } from './signIn'
import { stageProgress } from './stageProgress'
import { temple } from './temple'
import { welfareGift } from './welfareGift'
import { worldBoss } from './worldBoss'

/** In the order in which their data reaches the client. */
export const features: readonly Feature[] = [
  // The hall is built from what stands before the player's values; they open it.
  bag,
  formation,
  stageProgress,
  collections,
  books,
  temple,
  maze,
  // These say which buttons it has.
  firstRecharge,
  piggyBank,
  idleAwards,
  rounds,
  passSeasons,
  fruitMachine,
  playerValues,
  // What comes from here on is sent while the hall is shown.
  level,
  energy,
  fights,
  worldBoss,
  dailyItems,
  adverts,
  gifts,
  lottery,
  mall,
  cycleGifts,
  products,
  profile,
  dailyRecharge,
  monthCards,
  welfareGift,
  redeem,
  cardGrowth,
  chips,
  mail,
  signIn,
  ranks,
  onlineAwards,
  guide,
  // The last one: it counts what all others do.
  missions,
]
