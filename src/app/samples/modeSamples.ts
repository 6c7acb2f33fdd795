/*
 * Opens the tower, the world boss and the boss ranking for a sample player. `showPlayer` and
 * `showTeam` fill the account and the formation, the stage or damage values come on top, and then
 * the screen opens. The boss himself follows afterwards, as a delayed server message.
 */
import { UserPropIds } from '../../../common/account/UserConst'
import { RankType } from '../../../common/lobby/RankConst'
import { StageType } from '../../../common/stages/StageConst'
import { packValues } from '../../../protocol/values'
import { UserData } from '../../account/UserData'
import { GameVars } from '../../framework/GameVars'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIContainerType } from '../../framework/UIContainer'
import { UIManager } from '../../framework/UIManager'
import { RankNetMsg } from '../../lobby/rank/RankNetMsg'
import { WorldBossNetMsg } from '../../stages/worldBoss/WorldBossNetMsg'
import { openStages, showPlayer, showTeam } from './player'

const { popUIType } = UIContainerType

/** The tower of who fights for this floor. */
function tower(floor: number): void {
  // Player, team and stages must be in place before the tower opens, since the screen gets nothing
  // of them as an argument.
  showPlayer()
  showTeam()
  openStages(StageType.Tower, floor)
  UIManager.open(ModuleDefine.TowerUI, popUIType, { saveOld: true })
}

/** A boss of whom so much is left. */
function worldBoss(id: number, hp: number): void {
  showPlayer()
  showTeam()
  // Set after `showPlayer`, whose user info carries no damage of its own.
  UserData.GetInstance().updateUserInfoById(UserPropIds.world_boss_total_damage, 48_210)
  UIManager.open(ModuleDefine.WorldBossUI, popUIType)
  // The boss is drawn when the server tells of him.
  GameVars.timer.scheduleOnce(() => WorldBossNetMsg.GetInstance().onWorldBossData({ id, hp }), 0.1)
}

/** The best of all who hurt the boss. */
const fighters = ['熬夜的猫头鹰', '胡萝卜收藏家', '阿福', '今天也要早起', '泥坑里的小猪', '爱睡懒觉', '彩虹尽头', '一口吃掉月亮', '豆豆']

/**
 * With order 12 the player stands below the nine fighters and is not among `topDatas`. The award
 * order is set three places lower, 15, so that the two numbers can be told apart.
 */
function worldBossRank(selfOrder: number): void {
  showPlayer()
  UserData.GetInstance().updateUserInfoById(UserPropIds.world_boss_total_damage, 48_210)
  // Damage falls by a third from place to place, 9,876,543 and then 6,584,362, so the list is
  // already in descending order. Each fighter gets a different `header_id`, counted up from
  // 10,000,009.
  const topDatas = fighters.map((name, place) => ({
    id: place + 1,
    role: { name, serverID: 1, serverName: '', values: packValues({ [UserPropIds.header_id]: 10_000_009 + place }) },
    cards: [],
    mainStageID: 0,
    level: 0,
    towerStageID: 0,
    worldBossDamage: Math.floor(9_876_543 / 1.5 ** place),
  }))
  RankNetMsg.GetInstance().onRankData({ topType: RankType.WorldBoss, topVersion: selfOrder, topDatas, selfOrder, awardOrder: selfOrder + 3 })
  UIManager.open(ModuleDefine.RankUI, popUIType, { rankType: RankType.WorldBoss })
}

/** The screens of the other ways to fight. */
export const modeSamples: Readonly<Record<string, () => void>> = {
  tower: () => tower(17),
  newTower: () => tower(1),
  towerTop: () => tower(101),
  worldBoss: () => worldBoss(3, 0.4217),
  // The boss with nothing left.
  noWorldBoss: () => worldBoss(11, 0),
  worldBossRank: () => worldBossRank(12),
}
