import type { Item } from '../../common/inventory/Bag'
import type { Player } from '../Player'
import { addToBag } from './bag'
import { mailsOf, sendMail } from './mailbox'

const letter = {
  title: '奖励替你收好啦',
  brief: '活动结束了，没领的奖励已到账',
  content: '有活动结束了，你还有奖励没来得及领。\n别担心，它们已经全部到账，不用再领啦！\n要是有卡牌住不下，它会在邮箱里等你。',
}

/**
 * Gives what he has earned in a time that is over and had not taken, of which his lists show nothing any more. A letter says
 * so, one for all that ends on a day.
 */
export function giveLate(player: Player, awards: readonly Item[]): void {
  if (awards.length === 0) return
  addToBag(player, awards)
  const isTold = mailsOf(player).some(({ title, time }) => title === letter.title && player.dayOf(time) === player.today)
  if (!isTold) sendMail(player, letter)
}
