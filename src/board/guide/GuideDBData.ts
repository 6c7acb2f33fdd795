import { BattleConfig } from '../../../common/battle/BattleConst'
import { DBData } from '../../../common/DBData'
import { lazy } from '../../../common/table'
import { BattleGuideRoleConfig } from './BattleGuideRoleConfig'

const { BATTLE_ROW_NUMBER, BATTLE_COLUMN_NUMBER, GOLD_BEAN_GROUP_ID, GOLD_BEAN_TYPE_ID } = BattleConfig

const boardRows = lazy(() => BattleGuideRoleConfig.config.filter(({ row }) => row <= BATTLE_ROW_NUMBER).map(({ list }) => list))

const fillLists = lazy(() => {
  const rows = BattleGuideRoleConfig.config.filter(({ row }) => row > BATTLE_ROW_NUMBER)
  return Array.from({ length: BATTLE_COLUMN_NUMBER }, (_, column) => {
    return rows.map(({ list }) => list[column]).filter((group) => group > 0)
  })
})

/** The roles of the board on which the moves are taught, as groups. */
export class GuideDBData {
  /** By row, then column. */
  static GetGuideGridRoleConfig(): readonly (readonly number[])[] {
    return boardRows()
  }

  /** What comes into each column, one after another. */
  static GetGuideGridFillConfig(): readonly (readonly number[])[] {
    return fillLists()
  }

  /** The fight type of a group on this board: that of the player's own role, which would match no other of the same face. */
  static getTypeId(group: number, ownTypes: readonly number[]): number {
    if (group === GOLD_BEAN_GROUP_ID) return GOLD_BEAN_TYPE_ID
    const own = ownTypes.find((typeId) => DBData.getCardInfoFromFightTypeId(typeId).groupId === group)
    return own ?? DBData.getRoleFightTypeId(group, 2, 1)
  }
}
