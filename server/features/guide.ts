import { GuidePhase, GuidePhaseEndStep } from '../../common/guidePhases'
import { LotteryBoxLevel } from '../../common/shop/MallConst'
import { StageType } from '../../common/stages/StageConst'
import { MsgDef } from '../../protocol/messages'
import type { Feature } from '../Feature'
import { definePart } from '../Part'
import type { Player } from '../Player'
import { passedStages } from './stageProgress'

const { cl2gs } = MsgDef
const LAST_PHASE = GuidePhase.Lottery
const HIGHEST_STEP = 10

/** The highest step of each phase. */
const guidePart = definePart('guide', () => ({ steps: {} as Record<number, number> }))

const isFinished = (player: Player, phase: number) => (player.read(guidePart).steps[phase] ?? 0) >= GuidePhaseEndStep[phase]

/** The step at which a beginner raises his first card in level. */
const LEVEL_UP_STEP = 3

/** A phase counts only after the one before it, and nothing leads back. */
function note(player: Player, phase: number, step = GuidePhaseEndStep[phase]): void {
  const known = player.read(guidePart).steps[phase] ?? 0
  if (step > known && isFinished(player, phase - 1)) player.change(guidePart).steps[phase] = step
}

/** How far the tutorial has come. */
export const guide: Feature = {
  name: 'guide',
  requests: {
    [cl2gs.cs_one_guide_data](player, { moduleType, step }) {
      if (moduleType < 1 || moduleType > LAST_PHASE || step < 1 || step > HIGHEST_STEP) return
      // The last words about a grown card count only after its growth.
      if (moduleType === GuidePhase.Card_Up && step > GuidePhaseEndStep[moduleType] && !isFinished(player, moduleType)) return
      note(player, moduleType, step)
    },
  },

  hears: {
    // What has cost something is not taught again, even if the client was gone before it heard the answer.
    cardLevelUp: (player) => note(player, GuidePhase.Card_Up, LEVEL_UP_STEP),
    cardQualityUp: (player) => note(player, GuidePhase.Card_Up),
    /** The last phase is about these cards: whoever has them needs no guide to them, whatever he saw of it. */
    boxesOpened(player, { boxLevel, count }) {
      if (boxLevel === LotteryBoxLevel.Limit && count === 10) note(player, LAST_PHASE)
    },
  },

  show(player) {
    const steps = Object.entries(player.read(guidePart).steps)
    // Who has come so far without a guide needs none.
    const isVeteran = steps.length === 0 && passedStages(player, StageType.Main) > 0
    const records = isVeteran ? [[LAST_PHASE, GuidePhaseEndStep[LAST_PHASE]]] as const : steps
    player.send(cl2gs.sc_all_guide_data, { guideData: records.map(([moduleType, step]) => ({ moduleType: Number(moduleType), step })) })
  },
}
