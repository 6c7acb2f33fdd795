import { BattleConfig } from '../../common/battle/BattleConst'
import { heroSkillIcon } from '../../common/battle/heroSkillIcon'
import { CardData } from './CardData'

/** The picture of a skill or a prop with this icon; what the hero learns has the face of the one who fights. */
export function skillPicture(typeId: number, icon: string): string {
  const hero = CardData.GetInstance().getFightingHeroGroupId()
  return BattleConfig.SkillIconRootPath + ((hero > 0 && heroSkillIcon(typeId, hero)) || icon)
}
