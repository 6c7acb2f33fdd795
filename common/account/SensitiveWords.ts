import { makeTable } from '../table'

/** A word that no name may hold, letter by letter and in lower case. */
export interface SensitiveWordRow {
  readonly bytes: readonly string[]
  /** It is also covered where names are shown that hold it already. */
  readonly wordType?: boolean
}

const rows = (words: string, wordType = false) => words.split(' ').map((word): SensitiveWordRow => ({ bytes: [...word], ...(wordType && { wordType }) }))

// Latin words have at least four letters and are part of no ordinary word or name.
const insults = '傻逼 傻瓜蛋 王八蛋 混蛋 滚蛋 白痴 贱人 婊子 妓女 操你 草泥马 狗杂种 狗娘养 脑残 畜生 去你妈 他妈的 fuck bitch asshole bastard bullshit whore'
const crimes = '毒品 海洛因 冰毒 赌博 赌场 色情 裸聊 嫖娼 卖淫 诈骗 洗钱 枪支 炸药 cocaine gangbang'
const posing = '管理员 客服 官方 系统通知 游戏策划 外挂 代练 刷钻 卖号 gamemaster'

const sheet = 'sensitive_words'
export const SensitiveWords = makeTable('sensitive_words', [...rows(insults, true), ...rows(crimes, true)], sheet)
export const SensitiveWordsSub1 = makeTable('sensitive_words_sub_1', rows(posing), sheet)
export const BreakWords = makeTable('break_words', [...'-_=/、 @#$%^&*'].map((word) => ({ word })), sheet)

/** Where one of these ends and the next begins, a word of the lists stands by chance: 蓝色情缘 is a good name. */
export const ordinaryWords = [
  '蓝色 红色 绿色 白色 黑色 金色 银色 紫色 粉色 青色 橙色 灰色 彩色 月色 夜色 春色 秋色 暮色 景色 角色 本色 特色',
  '情缘 情人 情侣 情歌 情书 情诗 情话 情怀 情意 情谊 情义 情感 情调 情丝 情深 情长 情浓 情迷',
  '翻滚 打滚 摇滚 蛋蛋 蛋糕 蛋挞 蛋黄 蛋壳 小白 李白 雪白 洁白 痴情 痴心 痴迷',
  '电脑 残局 残影 火枪 手枪 支援 爆炸 药水 药丸 古代 时代 练习 练功 练兵',
].flatMap((line) => line.split(' '))
