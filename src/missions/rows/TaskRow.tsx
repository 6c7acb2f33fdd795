/*
 * Lays out the common mission row with one award and hands its parts to the item, which fills them
 * in initView(). The class of the item decides whether points are shown, and the bar makes room
 * for them.
 */
import { Sprite } from '../../engine/visuals'
import { ItemCell, PrimaryButton, RedDot, Bar, Text } from '../../ui'
import { PointTaskListItem, type TaskListBaseItem } from './TaskListBaseItem'

/**
 * Lists and the rows of other missions take their width from here, so a change moves them all,
 * while the positions below are fixed numbers and don't follow.
 */
export const taskRowSize = { width: 614, height: 118 }

interface TaskRowProps {
  item: TaskListBaseItem
  /** Of the bar. */
  color?: 'green' | 'gold'
}

/** One mission in a list, with its first award. */
export function TaskRow({ item, color = 'green' }: TaskRowProps) {
  const { width, height } = taskRowSize
  // With points the bar is 212 wide instead of 272, and its centre moves from -43 to -73. Its left
  // edge stays at -179, below the description: -73 - 106 and -43 - 136 are the same.
  const hasPoints = item instanceof PointTaskListItem
  // The picture of the point is read from item.flight while the row is built, so the flight must
  // be set on the item before.
  return (
    <node name="task" parts={[item]}>
      <Sprite name="row" frame="ui/row" w={width} h={height} ref={(face) => (item.face = face)}>
        <node name="content" ref={(node) => (item.content = node)}>
          <ItemCell
            x={-243}
            w={94}
            h={94}
            frameRef={(frame) => (item.item_frame_spr = frame)}
            iconRef={(icon) => (item.item_icon_spr = icon)}
            countRef={(label) => (item.itemNumLbl = label)}
            onClick={() => item.onClickItem()}
          />
          <Text name="desc" ref={(label) => (item.descLbl = label)} shrink wrap align="left" anchor={[0, 0.5]} x={-179} y={24} w={320} h={58} />
          <Bar
            x={hasPoints ? -73 : -43}
            y={-27}
            w={hasPoints ? 212 : 272}
            h={36}
            color={color}
            ref={(bar) => (item.progressBar = bar)}
            labelRef={(label) => (item.progressLbl = label)}
          />
          {hasPoints && <Sprite name="point" frame={item.flight.frame} x={56} y={-27} w={36} h={36} />}
          {hasPoints && <Text name="points" look="label" ref={(label) => (item.pointNumLbl = label)} anchor={[0, 0.5]} align="left" x={76} y={-27} />}
        </node>
        <PrimaryButton name="btn_ok" x={222} w={148} h={88} ref={(button) => (item.okBtn = button)} labelRef={(label) => (item.btnLbl = label)} onClick={() => item.onClickOk()}>
          <RedDot x={66} y={36} ref={(dot) => (item.redPoint = dot)} />
        </PrimaryButton>
      </Sprite>
    </node>
  )
}
