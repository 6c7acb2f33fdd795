import type { Box, SkillBox, SkillTypeRow } from '../../../common/battle/combatRows'
import { AIObjectType } from '../../../common/battle/FighterConst'
import { PassiveSkillCenterPointType, PassiveSkillTargetEnum } from '../../../common/battle/PassiveSkillConst'
import { HitUtils } from '../bullets/HitUtils'
import type { FightRoleBase } from '../fighters/FightRoleBase'
import { checkConditionListMeetTarget } from './meetTarget'

const { Self, Monster, Role } = PassiveSkillTargetEnum
const kindOfTarget: Readonly<Record<number, number | undefined>> = {
  [Monster]: AIObjectType.Monster,
  [Role]: AIObjectType.Role,
}

const nobody: readonly FightRoleBase[] = Object.freeze([])

/** On whom a skill acts: on one fighter, or on all of a kind within a shape. */
export class SkillTargets {
  private readonly box: SkillBox
  private readonly hasBox: boolean
  private readonly isWide: boolean

  /** A skill that has grown a shape reaches all within it, also if it was made for one target. */
  constructor(private readonly data: SkillTypeRow, grown?: Box) {
    const { center_point_type } = data.bounding_box
    this.box = grown ? { center_point_type, ...grown } : data.bounding_box
    this.hasBox = Object.keys(this.box).length > 0
    this.isWide = data.is_aoe === 1 || grown !== undefined
  }

  get areOthers(): boolean {
    return this.data.target !== Self
  }

  find(owner: FightRoleBase, target: FightRoleBase | undefined): readonly FightRoleBase[] {
    if (!this.isWide) return this.findOne(owner, target)
    const candidates = this.findCandidates(owner)
    if (!this.hasBox) return candidates
    const center = this.findCenter(owner, target)
    return center ? HitUtils.getHitTargetList(center.rootNode, candidates, this.box) : nobody
  }

  private findOne(owner: FightRoleBase, target: FightRoleBase | undefined): readonly FightRoleBase[] {
    const { target: kind } = this.data
    if (kind === Self) return [owner]
    if (kind === Role) return [target ?? owner]
    return kind === Monster && target ? [target] : nobody
  }

  private findCandidates(owner: FightRoleBase): readonly FightRoleBase[] {
    const objects = owner.getBattleField().getAIManager()
    const { target: kind } = this.data
    if (kind === Self) return objects.getObjectListByGroup(owner.kind as typeof AIObjectType.Role, owner.data.group_id)
    if (kind === Monster) return objects.getObjectList(AIObjectType.Monster)
    return kind === Role ? objects.getObjectList(AIObjectType.Role) : nobody
  }

  /** The fighter about whom the skill acts; undefined when it has no certain place. */
  findCenter(owner: FightRoleBase, target: FightRoleBase | undefined): FightRoleBase | undefined {
    const { target: kind } = this.data
    if (this.isWide) {
      if (!this.hasBox) return undefined
      return this.box.center_point_type === PassiveSkillCenterPointType.Self ? owner : target
    }
    if (kind === Self) return owner
    return kind === Monster || kind === Role ? target : undefined
  }

  /** Whether the skill concerns everybody of a kind, and this fighter is one of them. */
  meet(object: FightRoleBase): boolean {
    if (this.hasBox || object.kind !== kindOfTarget[this.data.target]) return false
    return checkConditionListMeetTarget(this.data.target_condition_list, object)
  }
}
