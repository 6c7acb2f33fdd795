import type { PropOffer } from '../../../common/battle/picks/offers'
import { studyOffer } from '../../../common/battle/picks/SkillOfferRules'
import { DBData } from '../../../common/DBData'

export function prop(id: number, propValue: number): PropOffer {
  return { ...DBData.getPropTypeConfig().get(id)!, propValue }
}

const skills = [...DBData.getSkillStudyConfig().keys()].flatMap((studyId) => studyOffer(studyId, 1))

/** Raises a damage by 2 % each time that it is learned. */
export const skill = skills.find(({ name }) => name === '添把柴')!
