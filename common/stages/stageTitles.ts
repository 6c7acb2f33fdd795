/**
 * The titles of the main stages, from stage 1 on. They tell of the ground (meadow, desert, snow, castle by night)
 * and of the boss who waits there.
 */
const titles = [
  '大王巡山', '鳄鱼晒太阳', '犀牛滑雪', '雪人守夜', '三王夜宴',
  '午夜马戏团', '猛犸醒来', '草丛有忍者', '魔王野餐', '五王排排坐',
  '沙丘碰碰车', '雪人避暑', '暴龙兄弟', '河马夜跑', '猛犸踏青',
  '犀牛追驼队', '雪人溜冰', '古堡龙影', '河马占池塘', '暴龙占绿洲',
  '河马冬泳', '龙吼回廊', '河马除草机', '暴龙晒背', '河马坐雪橇',
  '镜子迷宫', '猛犸放风筝', '沙上无痕', '冻僵的怒火', '魔王的晚餐',
  '芦苇里的牙', '烈日审判', '河马破冰船', '暴龙打更', '春天的雪人',
  '雪人中暑', '冰下有鳄', '臭脸城堡', '河马压草坪', '熔金王座',
  '冰面圆舞', '地窖龙鸣', '小心踩花', '海市蜃楼', '雪球大战',
  '月下黑影', '草原变天', '沙里藏冰', '冰缝利齿', '半山龙宫',
  '荷塘闹剧', '龙骨荒漠', '河马凿冰', '断桥龙影', '青草不够吃',
  '骆驼变魔术', '极夜降临', '瓦上脚步', '魔王摘野果', '河马抢绿洲',
  '雪地无痕', '魔王睡不着', '雪人追春天', '沙里有鳄', '风雪暗器',
  '河马守夜', '暴龙踩花田', '河马找水', '破冰而出', '护城河的牙',
  '草坪马戏', '沙海脚印', '雪橇失控', '倒着走的钟', '暴龙回草原',
  '沙洲利齿', '冰封怒吼', '河马打呼噜', '踏碎晨露', '烈日三十天',
  '薄冰慢走', '犀牛撞城门', '花丛变脸', '冰棍沙滩', '万年寒潮',
  '灯灭之后', '最后的春天', '沙埋龙城', '冰河浴场', '九十级长阶',
  '百兽出笼', '沙漏倒转', '雪原冲锋', '影子过桥', '大地在抖',
  '沙暴龙卷', '风雪叩门', '谢幕之前', '差一步天亮', '鳄霸天笑了',
]

/** The main stages, by their numbers: there are as many as titles. */
export const mainStages: readonly number[] = titles.map((_, index) => index + 1)

export function stageTitle(stage: number): string {
  return `${stage}.${titles[stage - 1]}`
}

/** Maze levels bear the titles of the main stages as far as they go together. */
export function mazeTitle(level: number): string {
  return level < 35 ? stageTitle(level) : `${level}.臭脸地牢${level - 34}`
}
