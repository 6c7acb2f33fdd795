import { byteLength } from '../byteLength'
import { Base } from './RoleBase'

// What client and server must agree on about a player's name.

/** 7 Chinese characters, or 14 others. */
const MAX_BYTES = 14
const allowed = /^[A-Za-z0-9_\u4e00-\ud7ff\uf900-\ufa29\ue7c7-\ue7f3]+$/

export const isNameTooLong = (name: string) => byteLength(name) > MAX_BYTES
export const hasOnlyNameCharacters = (name: string) => allowed.test(name)

const { rename } = Base.config[0]

/** What the next change of the name costs. */
export function renameCost(renameCount: number) {
  return renameCount < rename.free_count ? [] : rename.cost
}
