import { makeTable } from '../table'

export interface HelpRow {
  readonly id: number
  readonly title: string
  /** Numbered lines. */
  readonly content: string
}

function board(title: string, order: string): [string, ...string[]] {
  return [title, order, '玩家可根据排名领取对应的排名奖励', '奖励每日可领取1次，每日0点刷新领取次数', '玩家可在0点后领取前一天的排名奖励']
}

/** By rising id, from 1 on: the rank boards and the shared boss. */
const texts: readonly (readonly [title: string, ...lines: string[]])[] = [
  board('关卡排行榜', '根据玩家通关的最高关卡，由高到低进行排名'),
  board('等级排行榜', '根据玩家等级，由高到低进行排名'),
  board('魔塔试炼排行榜', '根据玩家挑战的魔塔层数，由高到低进行排名'),
  board('领主入侵排行榜', '根据玩家对领主造成的伤害，由高到低进行排名'),
  ['领主入侵说明', '每日0点将挑战券补充至10张', '持有10张或以上挑战券时不再补充', '挑战券可用钻石购买，每日最多购买10次'],
]

/** What the help buttons tell. */
export const HelpConfig = makeTable(
  'HelpConfig',
  texts.map(([title, ...lines], place): HelpRow => ({ id: place + 1, title, content: lines.map((line, index) => `${index + 1}、${line}`).join('\n') })),
)
