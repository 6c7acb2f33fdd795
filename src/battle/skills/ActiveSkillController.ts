import type { RoleBase } from '../fighters/RoleBase'

/** Skills that are released on request. */
export class ActiveSkillController {
  constructor(readonly owner: RoleBase) {}

  onFightStart(): void {}
  onFightEnd(): void {}
  addSkill(_typeId: number): void {}
  removeAllSkill(): void {}
  onClickSkill(_typeId: number): void {}
}
