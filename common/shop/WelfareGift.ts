/*
 * Holds the one welfare gift: 300 diamonds, an elite role and a gold finger, with the texts that
 * advertise them. The description is put together while the module loads, from the role's name in
 * RoleTypeConfig and the quality's name in QualityStaticConfig.
 */
import { RoleQuality } from '../battle/FighterConst'
import type { ItemRecord } from '../inventory/BagConst'
import { QualityStaticConfig } from '../inventory/CardConst'
import { ItemTypeId } from '../inventory/ItemConst'
import { RoleTypeConfig } from '../inventory/RoleTypeConfig'
import { item } from '../items'
import { makeTable } from '../table'

/** A gift for whoever has spent money once. */
export interface WelfareGiftRow {
  readonly id: number
  readonly item: readonly Readonly<ItemRecord>[]
  /** In diamonds. */
  readonly total_value: number
  /** Rich text. */
  readonly desc: string
  readonly exclusive_skills: string
  readonly passive_skills: string
}

/**
 * Used both to award the role and to look up its name, so that the gift and its description speak
 * of the same role.
 */
const roleId = 10000021
const roleName = RoleTypeConfig.config.find(({ type_id }) => type_id === roleId)?.name
const text = (color: string, words: string) => `<size=24><outline color=#7C0404 width=2><color=${color}>${words}</color></outline></size>`

export const WelfareGift = makeTable<WelfareGiftRow>('WelfareGift', [
  {
    id: 2001,
    item: [item(ItemTypeId.DIAMOND, 300), item(roleId, 1, RoleQuality.Elite), item(ItemTypeId.GOLD_FINGER, 1)],
    total_value: 4800,
    desc: text('#FFFCA7', '赠送') + text('#EB7FFF', `${QualityStaticConfig[RoleQuality.Elite].name}·${roleName}`) + text('#FFFCA7', '、自动攻击，超值！'),
    exclusive_skills: '多向攻击    群体伤害    群体冰冻 ',
    passive_skills: '冰冻敌人    减速敌人    溅射伤害',
  },
])
