import { makeTable } from '../table'

/** One tab of the server list, for the players of one channel. */
export interface SelectServerRow {
  readonly main_channel: string
  readonly name: string
  /** The game servers shown, in this order. */
  readonly server_id_list: readonly number[]
}

export const SelectServerConfig = makeTable<SelectServerRow>('SelectServerConfig', [
  { main_channel: 'wq-cn', name: '1-10服', server_id_list: [11, 12] },
  { main_channel: 'taptap', name: '1-10服', server_id_list: [1001, 1, 2] },
  { main_channel: 'local', name: '1-10服', server_id_list: [1001, 1, 2] },
])
