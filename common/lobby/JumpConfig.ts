import { range } from '../range'
import { makeTable } from '../table'

export interface JumpRow {
  readonly jump_id: number
  /** A `JumpType`. */
  readonly type_id: number
  /** 1 when the screen with the link closes after the jump. */
  readonly is_close_ui: number
}

const places = range(1, 23).map((id): JumpRow => ({ jump_id: id, type_id: id, is_close_ui: 1 }))
/** Its own screen has links to it. */
const fruitMachine: JumpRow = { jump_id: 33, type_id: 33, is_close_ui: 0 }

/** The links of tasks and items. */
export const JumpConfig = makeTable('JumpConfig', [...places, fruitMachine])
