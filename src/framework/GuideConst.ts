import { GuidePhase } from '../../common/guidePhases'

export { GuidePhase, GuidePhaseEndStep } from '../../common/guidePhases'

/** Keys of the values that the tutorial keeps on the device, each player's own. */
export const GuideLocalKey = {
  /** When the player first pressed start after the tutorial, in server seconds. */
  WEAK_GUIDE_START_FIGHT: 'WEAK_GUIDE_START_FIGHT',
} as const

/** What the finger does. */
export const GuideAnimaEnum = { CLICK: 1, LEFT_TO_RIGHT: 2, DOWN_TO_UP: 3, LONG_PRESS: 4 } as const
export type GuideAnimaEnum = (typeof GuideAnimaEnum)[keyof typeof GuideAnimaEnum]

export const GuideAnimaDefine: Readonly<Record<number, string>> = {
  1: 'guide_click',
  2: 'guide_left_to_right',
  3: 'guide_down_to_up',
  4: 'guide_long_press',
}

/** What the guide says, by phase and step; a step without words shows the finger alone. */
export const GuideTextTipDefine: Readonly<Record<number, Readonly<Record<number, string>>>> = {
  [GuidePhase.Battle]: {
    1: '怪物们变异了，我需要你的帮助，点击挑战，守护农场吧。',
    2: '快来拖动伙伴进行合成吧！',
    3: '将无用的元素拖出格子。',
    4: '把这个伙伴拖上去可以进行五消，要拖动3次。',
    5: '消除金豆可以获得宝箱，快试试吧！',
    6: '让团子学会这个技能吧，一次就能扔出两个！',
    7: '长按无用的伙伴，进行消除，左上角步数为0时，怪物将发起进攻！',
    8: '点击这里可以进行游戏加速哦。',
  },
  [GuidePhase.Keep_Skill]: { 1: '每次战斗结束后，学习的技能大于5个时，会进行技能的保留' },
  [GuidePhase.Card_Up]: {
    2: '让我们选择一个角色进行属性提升吧！',
    3: '升级可以提升角色属性，让我们来试试吧！',
    4: '除了升级还可以通过进阶的方式来提升角色属性和等级上限，让我们来试试吧！',
    5: '进阶角色需要消耗一定的材料，让我们来选择材料吧！',
    9: '角色进阶后，不光可以提升等级上限，还可以提升各项属性。',
    10: '要进阶其它角色，记得去进行开宝箱。',
  },
  [GuidePhase.Lottery]: {
    2: '让我们开启宝箱，招募更多角色吧！',
    3: '点击屏幕可以查看抽到的角色！',
    4: '再次点击屏幕可以关闭抽卡界面，记得去进阶其它角色哦。',
  },
}
