import { PlayerInfoNetMsg } from '../account/PlayerInfoNetMsg'
import { LoginNetMsgManager } from '../account/login/LoginNetMsgManager'
import { AdNetMsg } from '../account/sdk/AdNetMsg'
import { GuideNetMsg } from '../board/GuideNetMsg'
import { CardBooksNetMsg } from '../cards/books/CardBooksNetMsg'
import { CardCollectionNetMsg } from '../cards/CardCollectionNetMsg'
import { TempleNetMsg } from '../cards/TempleNetMsg'
import { BagNetMsgManager } from '../inventory/BagNetMsgManager'
import { CardNetMsg } from '../inventory/CardNetMsg'
import { IdleAwardNetMsg } from '../lobby/idle/IdleAwardNetMsg'
import { MailNetMsg } from '../lobby/mail/MailNetMsg'
import { OnlineAwardNetMsg } from '../lobby/online/OnlineAwardNetMsg'
import { RankNetMsg } from '../lobby/rank/RankNetMsg'
import { SignSevenNetMsg } from '../lobby/sign/SignSevenNetMsg'
import { FruitMachineNetMsg } from '../missions/fruitMachine/FruitMachineNetMsg'
import { PassPortNetMsg } from '../missions/passes/PassPortNetMsg'
import { RoundActiveMsg } from '../missions/RoundActiveMsg'
import { TaskNetMsg } from '../missions/TaskNetMsg'
import { HeartBeat } from '../net/HeartBeat'
import { CycleGiftNetMsg } from '../shop/CycleGiftNetMsg'
import { DailyRechargeNetMsg } from '../shop/dailyRecharge/DailyRechargeNetMsg'
import { FirstRechargeNetMsg } from '../shop/firstRecharge/FirstRechargeNetMsg'
import { GiftCardNetMsg } from '../shop/giftCard/GiftCardNetMsg'
import { GiftNetMsg } from '../shop/GiftNetMsg'
import { MallNetMsg } from '../shop/MallNetMsg'
import { MonthCardNetMsg } from '../shop/monthCards/MonthCardNetMsg'
import { PiggyBankNetMsg } from '../shop/piggyBank/PiggyBankNetMsg'
import { WelfareGiftNetMsg } from '../shop/giftPopups/WelfareGiftNetMsg'
import { MazeStageNetMsg } from '../stages/maze/MazeStageNetMsg'
import { StageNetMsg } from '../stages/StageNetMsg'
import { WorldBossNetMsg } from '../stages/worldBoss/WorldBossNetMsg'

/** Whoever speaks with the servers, in the order in which they begin to listen. */
export const messageHandlers = () => [
  LoginNetMsgManager.GetInstance(),
  HeartBeat.GetInstance(),
  BagNetMsgManager.GetInstance(),
  CardNetMsg.GetInstance(),
  MallNetMsg.GetInstance(),
  StageNetMsg.GetInstance(),
  SignSevenNetMsg.GetInstance(),
  TaskNetMsg.GetInstance(),
  PassPortNetMsg.GetInstance(),
  RoundActiveMsg.GetInstance(),
  IdleAwardNetMsg.GetInstance(),
  MailNetMsg.GetInstance(),
  AdNetMsg.GetInstance(),
  GiftNetMsg.GetInstance(),
  WelfareGiftNetMsg.GetInstance(),
  MonthCardNetMsg.GetInstance(),
  GuideNetMsg.GetInstance(),
  GiftCardNetMsg.GetInstance(),
  CardBooksNetMsg.GetInstance(),
  PlayerInfoNetMsg.GetInstance(),
  MazeStageNetMsg.GetInstance(),
  RankNetMsg.GetInstance(),
  WorldBossNetMsg.GetInstance(),
  OnlineAwardNetMsg.GetInstance(),
  FirstRechargeNetMsg.GetInstance(),
  DailyRechargeNetMsg.GetInstance(),
  CycleGiftNetMsg.GetInstance(),
  PiggyBankNetMsg.GetInstance(),
  CardCollectionNetMsg.GetInstance(),
  TempleNetMsg.GetInstance(),
  FruitMachineNetMsg.GetInstance(),
]
