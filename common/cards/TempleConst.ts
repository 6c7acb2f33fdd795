/** What the skill temple teaches: skills of the hero, and bonuses for all fighters. */
export const TempleSkillType = { Skill: 1, Prop: 2 } as const
export type TempleSkillType = (typeof TempleSkillType)[keyof typeof TempleSkillType]

/** Where the frames of the temple's skills lie. */
export const TempleSkillIconPath = 'RawAssets/UI/Module/TempleUI/Img/'
/** Around a skill that is not learnt yet. */
export const TempleSkillGrayIconPath = `${TempleSkillIconPath}img_skill_frame_gray`

/** The frame of a learnt skill by its quality. */
export const TempleSkillStaticConfig: Readonly<Record<number, { readonly skillIconPath: string }>> = {
  1: { skillIconPath: `${TempleSkillIconPath}img_skill_frame_green` },
  2: { skillIconPath: `${TempleSkillIconPath}img_skill_frame_blue` },
  3: { skillIconPath: `${TempleSkillIconPath}img_skill_frame_purple` },
}
