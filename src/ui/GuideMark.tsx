import { part } from '../engine/jsxRuntime'
import { GuideController } from '../framework/GuideController'
import type { GuidePhase } from '../framework/GuideConst'

interface GuideMarkProps {
  phase: GuidePhase
  step: number
  /** Whether this control is the right one now. */
  isDue?: () => boolean
}

/** Inside a control: a step of the tutorial that is done by it. */
export function GuideMark({ phase, step, isDue }: GuideMarkProps) {
  return <node name="guideMark" parts={[part(GuideController, { guidePhase: phase, stepIndex: step, ...(isDue && { isDue }) })]} />
}
