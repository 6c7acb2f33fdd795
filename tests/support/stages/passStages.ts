import { range } from '../../../common/range'
import { StageType } from '../../../common/stages/StageConst'
import { sendStages, unlockedStages, unlockNext } from '../../../server/features/stageProgress'
import type { Player } from '../../../server/Player'

/** Lets him have passed the stages of a type up to this one, as if he had won their fights, and tells him how far he has come. */
export function passStages(player: Player, last: number, type: number = StageType.Main): void {
  for (let id = unlockedStages(player, type); id <= last; id++) unlockNext(player, type, id)
  sendStages(player, type, ...range(1, unlockedStages(player, type)))
}
