import { BattleConfig, BattleGridType } from '../../../common/battle/BattleConst'
import { DBData } from '../../../common/DBData'
import { BoardModel } from '../../../src/board/model/BoardModel'
import { GridLayout } from '../../../src/board/model/GridLayout'
import { roleType } from '../battle/stages'

/** Roles by their letter; "o" is the gold bean. */
export const types: Readonly<Record<string, number>> = {
  a: roleType(9), b: roleType(11), c: roleType(13), d: roleType(16), e: roleType(1), f: roleType(2), g: roleType(3), o: BattleConfig.GOLD_BEAN_TYPE_ID,
}

/** Nothing matches here; a swap of places 7 and 13 joins three "a", one of 0 and 1 nothing. */
export const quiet = ['b0c0d0b0c0d0', 'c0a0b0c0d0b0', 'a0d0a0d0b0c0', 'b0c0d0b0c0d0', 'c0d0b0c0d0b0', 'd0b0c0d0b0c0']

/** Cells without a role: none, stone, snow, ice, missing role. */
const cells: Readonly<Record<string, number>> = { ' ': 1, '#': 3, '*': 4, '%': 5, '.': 2 }

/** Reads a board of rows such as "a0 b0 c2 #": letter and fight level. */
export function board(...rows: string[]): BoardModel {
  const marks = rows.flatMap((row) => row.split('|')[0].match(/../g)!)
  const model = new BoardModel(new GridLayout({ row: rows.length, grid_info_list: marks.map(([mark]) => cells[mark!] ?? 2) }))
  for (const [place, [letter, level]] of marks.entries()) {
    const typeId = types[letter!]
    if (typeId) model.put(place, typeId, Number(level))
  }
  return model
}

/** The same text for a board as it stands; the levels of the cards are not seen in it. */
export function textOf(model: BoardModel): string[] {
  const groupOf = (typeId: number) => DBData.getCardInfoFromFightTypeId(typeId).groupId
  const letters = new Map(Object.entries(types).map(([letter, typeId]) => [groupOf(typeId), letter]))
  const marks = model.places().map((place) => {
    const role = model.at(place)
    if (role) return `${letters.get(groupOf(role.typeId))}${role.level}`
    return markOf(model, place).repeat(2)
  })
  return Array.from({ length: model.rowNumber }, (_, row) => marks.slice(row * 6, row * 6 + 6).join(''))
}

function markOf(model: BoardModel, place: number): string {
  const type = model.layout.get(Math.floor(place / 6), place % 6)?.gridType
  const marks = { [BattleGridType.NONE]: ' ', [BattleGridType.STONE]: '#', [BattleGridType.SNOW_BALL]: '*', [BattleGridType.ICE_CAKE]: '%' }
  return marks[type as keyof typeof marks] ?? '.'
}
