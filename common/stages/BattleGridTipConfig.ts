/*
 * Holds the name and the explanation shown for a board cell. Rows are matched through the
 * `tip_type` that each BattleGridInfoConfig row carries, so the two tables must cover the same tip
 * types.
 */
import { BattleGridTipType } from '../battle/BattleConst'
import { makeTable } from '../table'

export interface BattleGridTipRow {
  readonly tip_type: BattleGridTipType
  readonly name: string
  /**
   * Left out for `NONE`, which has a name only.
   */
  readonly desc?: string
}

/**
 * Keyed by tip and not by cell type, because one cell type can need opposite texts, as with
 * stronger and weaker attacks.
 */
const tip = BattleGridTipType

export const BattleGridTipConfig = makeTable<BattleGridTipRow>(
  'BattleGridTipConfig',
  [
    { tip_type: tip.NONE, name: '空' },
    { tip_type: tip.NORMAL, name: '普通', desc: '一块空的区域，角色能够站在这个区域里。' },
    { tip_type: tip.STONE, name: '岩石', desc: '坚硬无比的岩石，目前无法找到击碎它的方法。' },
    { tip_type: tip.SNOW_BALL, name: '雪块', desc: '被雪覆盖的区域，在周围合成角色能够让它消融。' },
    { tip_type: tip.ICE_CAKE, name: '冰块', desc: '被冰封的区域，在周围合成角色时能够使冰块融化。' },
    { tip_type: tip.BLACK_HOLE, name: '黑洞', desc: '能够吞噬一切的黑洞，小心不要掉进去了！' },
    { tip_type: tip.LEVEL_UP, name: '升级', desc: '在这个区域里，每个回合开始时提升角色的等级一次' },
    { tip_type: tip.LEVEL_DOWN, name: '降级', desc: '在这个区域里，每个回合开始时降低角色的等级一次' },
    { tip_type: tip.ATTACK_UP, name: '强化', desc: '在这个区域里的角色能够用出更强力的攻击。' },
    { tip_type: tip.ATTACK_DOWN, name: '虚弱', desc: '在这个区域里角色攻击力会被削弱。' },
    { tip_type: tip.ATTACK_SPEED_UP, name: '迅捷', desc: '在这个区域里，角色的攻击会变得更加迅速。' },
    { tip_type: tip.ATTACK_SPEED_DOWN, name: '迟钝', desc: '在这个区域里，角色的攻击会变得更加缓慢。' },
  ],
  'SpecialMapConfig',
)
