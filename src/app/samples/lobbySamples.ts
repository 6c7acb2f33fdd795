/*
 * Opens the popups of the hall, filling the data singletons first where a popup needs more than
 * its arguments. Mails, sign-in days and idle awards are set through the same setters for each
 * sample, then `UIManager` opens the screen. The shared `gift` list serves as attachment and
 * award, cut to different lengths.
 */
import { ItemTypeId } from '../../../common/inventory/ItemConst'
import { item } from '../../../common/items'
import { IdleAwardType } from '../../../common/lobby/IdleAwardConst'
import { MailState } from '../../../common/lobby/MailConst'
import { RankType } from '../../../common/lobby/RankConst'
import { SignAward } from '../../../common/lobby/SignAward'
import { packValues } from '../../../protocol/values'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIContainerType } from '../../framework/UIContainer'
import { UIManager } from '../../framework/UIManager'
import { IdleAwardData } from '../../lobby/idle/IdleAwardData'
import { type Mail, MailData } from '../../lobby/mail/MailData'
import { SignSevenData } from '../../lobby/sign/SignSevenData'
import { showPlayer } from './player'

const { popUIType } = UIContainerType

/**
 * Already packed, so slices can go straight into mails and awards. Order matters to those slices:
 * `slice(1, 3)` takes the second and third gift.
 */
const gift = [item(20001, 100), item(20002, 5000), item(20004, 10), item(20006, 2), item(10000011, 1, 4), item(20005, 500)].map(packValues)
const text = '昨晚服务器打了个盹，害你在第8波被请出了农场。\n我们已经罚它绕着谷仓跑三圈，还从厨房顺了点好东西给你压惊。\n快收下，可别告诉厨师长！'

/**
 * The id doubles as the time, so a letter with a higher id is also a later one. All letters share
 * the same text, greeting and brief.
 */
function letter(id: number, title: string, state: MailState, items: Mail['items'] = []): Mail {
  return { id, title, state, items, to: '亲爱的豆豆队长：', brief: '以后的信都归我送，备点瓜子？', content: text, time: id }
}

/**
 * One letter for each case: read or unread, with and without attachments, and one whose attachment
 * was taken. `openMail` picks by place in this array, not by id, so reordering changes what
 * `letter` and `parcel` show.
 */
const mails = [
  letter(1, '领主留下的字条', MailState.Read),
  letter(2, '欢迎来到农场', MailState.GetAttachment, gift.slice(1, 3)),
  letter(3, '卡牌住不下啦', MailState.Read, gift.slice(3, 5)),
  letter(4, '胖鸽子的新邮路', MailState.UnRead),
  letter(5, '服务器打盹赔礼', MailState.UnRead, gift),
]

/**
 * The whole mailbox is set, not just the letter shown, so the popup's mail is also one that
 * `MailData` knows.
 */
function openMail(place: number): void {
  MailData.GetInstance().setAllData({ mails })
  UIManager.open(ModuleDefine.MailInfoUI, popUIType, { mailData: mails[place] })
}

/**
 * `signAwardBit` holds one bit for each day, the lowest for the first. The samples set the bits of
 * the days before `signWeekDay`: day 4 comes with 0b0111, three bits, and day 7 with six.
 */
function sign(signWeekDay: number, signAwardBit: number): void {
  // Takes the first seven rows of the table, one week of awards.
  const award = SignAward.config.slice(0, 7).map((row) => packValues(row.award))
  SignSevenData.GetInstance().setSignSevenData({ award, signWeekDay, signAwardBit })
  UIManager.open(ModuleDefine.SignSevenUI, popUIType)
}

/** The popups of the hall. */
export const lobbySamples: Readonly<Record<string, () => void>> = {
  idleQuick: () => {
    IdleAwardData.GetInstance().setOneData({ hangUpType: IdleAwardType.quick, hangUpTime: 0, items: gift.slice(0, 3), ADTimes: 0, diamondTimes: 1 })
    UIManager.open(ModuleDefine.IdleQuickGetUI, popUIType)
  },
  more: () => UIManager.open(ModuleDefine.MoreUI, popUIType),
  settings: () => UIManager.open(ModuleDefine.SetingUI, popUIType),
  help: () => UIManager.open(ModuleDefine.HelpUI, popUIType, { helpID: 1 }),
  mail: () => {
    MailData.GetInstance().setAllData({ mails })
    UIManager.open(ModuleDefine.MailUI, popUIType)
  },
  noMail: () => UIManager.open(ModuleDefine.MailUI, popUIType),
  letter: () => openMail(0),
  // Place 4 is the unread letter that carries all six gifts.
  parcel: () => openMail(4),
  sign: () => sign(4, 0b0111),
  signLast: () => sign(7, 0b0111111),
  player: () => {
    // The popup is given no data of its own, so the player is set up first.
    showPlayer()
    UIManager.open(ModuleDefine.PlayerInfoUI, popUIType)
  },
  itemInfo: () => UIManager.open(ModuleDefine.BagItemInfoUI, popUIType, { itemData: item(ItemTypeId.MAZE_TICKET, 2), showUseBtn: true }),
  rankAwards: () => UIManager.open(ModuleDefine.RankAwardUI, popUIType, { rankType: RankType.MainStage }),
  question: () => UIManager.open(ModuleDefine.CommonTipsUI, popUIType, { tipsTxt: '有未完成的地牢迷宫，现在放弃将失去所有进度，是否返回迷宫？' }),
  online: () => UIManager.open(ModuleDefine.OnlineAwardUI, popUIType),
  guest: () => {
    // Each card is wrapped as `{ values }`, the form in which bag items travel elsewhere in the
    // samples.
    const cards = [30000002, 10000009, 10000011, 10000022, 10000016].map((typeId) => ({ values: packValues(item(typeId, 1, 4)) }))
    UIManager.open(ModuleDefine.GuestTeamUI, popUIType, { cards, worldPosition: { x: 120, y: 600 }, height: 100 })
  },
}
