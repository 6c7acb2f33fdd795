/*
 * Makes the scrolling list that mission screens share, and the sunk frame around it; the caller
 * creates the list first and then passes it to TaskList.
 */
import type { Prefab } from '../../engine/assets'
import type { Component } from '../../engine/Component'
import { part } from '../../engine/jsxRuntime'
import { ScrollView } from '../../engine/ScrollView'
import { ListViewAlignmentType } from '../../framework/lists/ListView'
import { ScrollListView } from '../../framework/lists/ScrollListView'
import { Inset } from '../../ui'
import { taskRowSize } from './TaskRow'

/** A list whose rows are as wide as those of missions. */
export function taskListOf<Row>(itemPrefab: Prefab, height = taskRowSize.height): ScrollListView<Row> {
  const { width } = taskRowSize
  // Three rows of 118 take 3 * 118 + 2 * 8 + 2 * 10 = 390. A caller with taller rows must pass
  // their height.
  return part(ScrollListView<Row>, { type: ListViewAlignmentType.Vertical, itemPrefab, width, height, spacingY: 8, paddingTop: 10, paddingBottom: 10 })
}

interface TaskListProps {
  y: number
  h: number
  list: Component
}

/** Such a list on its sunk ground. */
export function TaskList({ y, h, list }: TaskListProps) {
  // The view is 632 wide for rows of 614, which leaves 9 on either side.
  return (
    <Inset name="list" y={y} w={646} h={h}>
      <ScrollView w={632} h={h - 12} parts={[list]}>
        <node anchor={[0.5, 1]} w={taskRowSize.width} />
      </ScrollView>
    </Inset>
  )
}
