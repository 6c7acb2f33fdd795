/*
 * Lays out three lines, each with one input box and the buttons that belong to it, and ties them
 * to a single StageTets. The refs give it the boxes, whose text it reads when a button is clicked.
 */
import type { EditBox } from '../../engine/EditBox'
import { part, type Place } from '../../engine/jsxRuntime'
import { InputField, SecondaryButton } from '../../ui'
import type { BattleUI } from '../grid/BattleUI'
import { StageTets } from './StageTets'

/** The developers' controls of a board. */
export function TestPanel({ board, ...props }: Pick<Place, 'x' | 'y'> & { board: BattleUI }) {
  // The board is handed over at creation, since StageTets.start already reads its isSkillEditor
  // flag.
  const panel = part(StageTets, { battleUI: board })
  return (
    <node name="TestNode" {...props} parts={[panel]}>
      <Line y={120} hint="关卡" ref={(box) => (panel.stageEditBox = box)}>
        <Control text="设置关卡" x={-30} onClick={() => panel.onClickSetStage()} />
        <Control text="开始战斗" x={130} onClick={() => panel.onClickStartFight()} />
        <Control text="通关" x={290} onClick={() => panel.onClickEndFight()} />
      </Line>
      <Line y={50} hint="波数" ref={(box) => (panel.dayEditBox = box)}>
        <Control text="设置波数" x={-30} onClick={() => panel.onClickSetDay()} />
        <SecondaryButton name="btn_editor" x={210} w={280} scale={0.55} labelRef={(label) => (panel.isEditorLabel = label)} onClick={() => panel.onClickEditor()} />
      </Line>
      <Line y={-20} hint="技能" ref={(box) => (panel.skillEditBox = box)}>
        <Control text="学角色技能" x={-30} onClick={() => panel.onClickStudyRoleSkill()} />
        <Control text="学英雄技能" x={130} onClick={() => panel.onClickStudyHeroSkill()} />
        <Control text="学子弹技能" x={290} onClick={() => panel.onClickStudyBulletSkill()} />
      </Line>
    </node>
  )
}

/**
 * The buttons come as children, so their x counts from the middle of the line. The box is 216 wide
 * after scaling and ends at -112.
 */
function Line({ hint, ref, children, y }: Pick<Place, 'y' | 'children'> & { hint: string; ref: (box: EditBox) => void }) {
  return (
    <node y={y}>
      <InputField placeholder={hint} x={-220} w={240} scale={0.9} ref={ref} />
      {children}
    </node>
  )
}

/**
 * Scaled, a button is 154 wide; places 160 apart, such as -30, 130 and 290, leave gaps of 6.
 */
function Control({ text, x, onClick }: { text: string; x: number; onClick: () => void }) {
  return <SecondaryButton name={text} text={text} x={x} w={280} scale={0.55} onClick={onClick} />
}
