import { BattleConfig } from '../../common/battle/BattleConst'
import { heroSkillIcon } from '../../common/battle/heroSkillIcon'
import { CardData } from './CardData'

/** The picture of a skill or a prop with this icon; what a hero learns has his face: that of the formation's, unless another one learns it. */
export function skillPicture(typeId: number, icon: string, heroGroup = CardData.GetInstance().getFightingHeroGroupId()): string {
  return BattleConfig.SkillIconRootPath + ((heroGroup > 0 && heroSkillIcon(typeId, heroGroup)) || icon)
}
