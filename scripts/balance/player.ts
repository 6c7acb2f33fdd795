import { BoardPlayer } from '../../tests/support/board/battle'
import { startGame } from '../headlessGame'

let player: Promise<BoardPlayer> | undefined

/** The one player of this process. */
export function getPlayer(): Promise<BoardPlayer> {
  return (player ??= BoardPlayer.create(startGame()))
}
