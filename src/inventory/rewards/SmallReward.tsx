import { RewardCell, type RewardCellProps } from './RewardCells'
import { RewardItem } from './RewardItem'

/** Width of the common cell, and how large its amount stays, however small the cell is. */
const CELL = 118
const AMOUNT = 0.92

/** The cell of a reward where there is little room. */
export function SmallReward({ w = 88, ref, ...props }: Omit<RewardCellProps, 'scale' | 'named'>) {
  const tree = <RewardCell {...props} scale={w / CELL} />
  const item = tree.get(RewardItem)!
  item.isSmall = true
  if (item.numTxt) item.numTxt.node.scale = (AMOUNT * CELL) / w
  ref?.(item)
  return tree
}
