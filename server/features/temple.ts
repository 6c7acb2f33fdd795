/*
 * Raises the level of two temple tracks against payment and tells the client the result. A request
 * goes through the track check, `openStep` and the payment before the level is written and
 * answered. When no step is open or the payment fails, the client gets both stored levels, as on
 * entering.
 */
import { UserPropIds } from '../../common/account/UserConst'
import { TempleSkillType } from '../../common/cards/TempleConst'
import { openStep, stepCost } from '../../common/cards/TempleRules'
import { MsgDef } from '../../protocol/messages'
import type { Feature } from '../Feature'
import { definePart } from '../Part'
import type { Player } from '../Player'
import { payItems } from './bag'
import { getValue } from './playerValues'

const { cl2gs } = MsgDef
const { Skill, Prop } = TempleSkillType

/** The level of each track of the skill temple. */
const templePart = definePart('temple', () => ({ [Skill]: 0, [Prop]: 0 }))

export function templeLevel(player: Player, track: TempleSkillType): number {
  return player.read(templePart)[track]
}

function sendLevels(player: Player): void {
  const levels = player.read(templePart)
  player.send(cl2gs.sc_sync_temple_skill_data, { attrSkillLevel: levels[Prop], heroSkillLevel: levels[Skill] })
}

export const temple: Feature = {
  name: 'temple',
  requests: {
    [cl2gs.cs_up_temple_skill_level](player, { upSkillType }) {
      if (upSkillType !== Skill && upSkillType !== Prop) return
      const step = openStep(player.read(templePart)[upSkillType], getValue(player, UserPropIds.level))
      // The payment is tried only when there is a step, and the level changes only after it has
      // succeeded.
      if (!step || !payItems(player, stepCost(upSkillType, step))) {
        // The client waits for an answer.
        sendLevels(player)
        return
      }
      // The new level is the one named by the step, not the old one plus one.
      player.change(templePart)[upSkillType] = step.player_level
      player.send(cl2gs.sc_up_temple_skill_level_ret, { upSkillType, level: step.player_level })
    },
  },

  enter: sendLevels,
}
