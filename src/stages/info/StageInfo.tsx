/*
 * Lays out the popup that tells about a stage, and hands its labels, nodes and lists to
 * `StageInfoUI`, which fills them when it is shown. Cells of the board and entries of the list of
 * kinds are given as functions, called for each piece that is needed. Both leave their pictures
 * empty until `showCellKind` sets them.
 */
import { part, type Place } from '../../engine/jsxRuntime'
import { Sprite } from '../../engine/visuals'
import { CustomLayout } from '../../framework/lists/CustomLayout'
import { RoleTipCard } from '../../inventory/faces/CardFaces'
import { Inset, Popup, Row, SoundButton, Text } from '../../ui'
import { GridShowItem } from './GridShowItem'
import { GridTipItem } from './GridTipItem'
import { StageInfoUI } from './StageInfoUI'

/** Width of a board; some are a third higher than wide. */
const BOARD = 250

export function StageInfo() {
  const screen = new StageInfoUI()
  screen.gridPrefab = GridCell
  // Cells are placed rightwards and downwards from the board's node, so it stands at a corner, 125
  // left of the middle. Its scale of 250 / 420 brings six cells of 70 units to the width of the
  // board.
  return (
    <Popup name="StageInfoUI" screen={screen} title="" titleRef={(label) => (screen.titleLabel = label)} w={676} h={1060} onOutside={() => screen.onClickClose()}>
      <Section text="关卡地形" x={-158} y={232} w={316} h={410}>
        <node name="board" ref={(node) => (screen.gridRootNode = node)} x={-BOARD / 2} y={BOARD / 2 - 22} scale={BOARD / 420} />
      </Section>
      <Section text="领主信息" x={162} y={232} w={300} h={410}>
        <Sprite frame="ui/shadow" y={-54} w={170} h={40} />
        <node name="boss" ref={(node) => (screen.bossRootNode = node)} y={20} />
        <Text name="bossDesc" ref={(label) => (screen.bossDescLabel = label)} wrap w={268} y={-126} scale={0.92} />
      </Section>
      <CellKinds screen={screen} />
      <Section text="推荐阵容" y={-356} w={620} h={262}>
        {[0, 1, 2, 3].map((slot) => <RoleTipCard x={(slot - 1.5) * 146} y={-20} scale={0.82} ref={(card) => (screen.roleTipCardList[slot] = card)} />)}
      </Section>
    </Popup>
  )
}

/** A part of the popup under its heading. */
function Section({ text, children, ...props }: Place & { text: string }) {
  // The heading hangs 30 below the upper edge, so a section must be given its `h`: at 410 the
  // heading stands at y = 175.
  return (
    <Inset {...props}>
      <Text look="heading" text={text} y={props.h! / 2 - 30} />
      {children}
    </Inset>
  )
}

function CellKinds({ screen }: { screen: StageInfoUI }) {
  // The list is made before the row, because the screen needs it as a component and the row takes
  // its node in as a child.
  screen.gridTipListView = part(CustomLayout<number>, { itemPrefab: CellKind })
  return (
    <Section text="特殊区域" y={-96} w={620} h={234}>
      <Row name="kinds" gap={10} y={22} ref={(row) => row.node.add(screen.gridTipListView)} />
      <Text name="kind" look="heading" ref={(label) => (screen.gridTipNameLabel = label)} y={-48} />
      <Text name="kindDesc" look="body" ref={(label) => (screen.gridTipDescLabel = label)} y={-86} w={590} h={36} shrink />
    </Section>
  )
}

/**
 * The root has no size of its own: `showBoard` sets its position as the middle of the cell. The
 * sign is drawn over the cell and stays hidden unless the kind has one.
 */
function GridCell() {
  const item = new GridShowItem()
  return (
    <node name="GridShowItem" parts={[item]}>
      <Sprite name="cell" frame="" w={66} h={66} ref={(sprite) => (item.gridSprite = sprite)} />
      <Sprite name="sign" frame="" w={44} h={44} ref={(sprite) => (item.gridPropSprite = sprite)} active={false} />
    </node>
  )
}

function CellKind() {
  const item = new GridTipItem()
  return (
    <SoundButton name="GridTipItem" w={74} h={74} onClick={() => item.onClickItem()} parts={[item]}>
      <Sprite name="selecting" frame="ui/card_selected" w={82} h={82} ref={(mark) => (item.selectingNode = mark.node)} />
      <Sprite name="cell" frame="" w={62} h={62} ref={(sprite) => (item.gridSprite = sprite)} />
      <Sprite name="sign" frame="" w={42} h={42} ref={(sprite) => (item.gridPropSprite = sprite)} active={false} />
    </SoundButton>
  )
}
