/*
 * Checks how lists place, reuse and scroll their rows, by reading where the item nodes stand after
 * a call. makeList stages a plain list with cells of 100 by 50 unless told otherwise, and
 * makeScrollList one with rows 100 high in a view of 1000, so ten rows fill it. shownRows turns
 * the active items into a record from row name to position, on which firstAndLast and isFilled
 * build. Movement over time needs run or stepFrame between the call and the expectation.
 */
import { expect, test } from 'vitest'
import { stepFrame } from '../../src/engine/frame'
import { part } from '../../src/engine/jsxRuntime'
import type { Node } from '../../src/engine/Node'
import { ScrollView } from '../../src/engine/ScrollView'
import { touchEnd, touchMove, touchStart } from '../../src/engine/touch'
import { DynamicScrollListView } from '../../src/framework/lists/DynamicScrollListView'
import { ListView, ListViewAlignmentType } from '../../src/framework/lists/ListView'
import { ListViewItem } from '../../src/framework/lists/ListViewItem'
import { ScrollListView } from '../../src/framework/lists/ScrollListView'
import { run, stage } from '../support/stage'

/**
 * Opens the data held by the base class to the helpers, which tell rows by what they show and not
 * by their node, since a node can be given another row.
 */
class RowItem extends ListViewItem<string> {
  get shown(): string {
    return this._data
  }
}

/** Three parts: above the middle, in the middle, below it. */
function rowPrefab(): Node {
  return (
    <node name="row" parts={[new RowItem()]}>
      <node y={10} />
      <node />
      <node y={-10} />
    </node>
  )
}

const rowNames = (count: number) => Array.from({ length: count }, (_, index) => `row ${index}`)

/**
 * A list's node also has the Attr_ layers as children, so items have to be picked out by their
 * component.
 */
function isItem(node: Node): boolean {
  return node.get(RowItem) !== null
}

/** What can be seen: the rows by the place of their items. */
function shownRows(root: Node): Record<string, [x: number, y: number]> {
  const items = root.children.filter((node) => isItem(node) && node.active)
  return Object.fromEntries(items.map((item) => [item.get(RowItem)!.shown, [item.x, item.y]]))
}

function makeList(fields: Partial<ListView<unknown>>): ListView<unknown> {
  const list = part(ListView<unknown>, { itemPrefab: rowPrefab, width: 100, height: 50, ...fields })
  stage(<node parts={[list]} />)
  return list
}

const { Horizontal, Vertical, Grid_Horizontal, Grid_Vertical, Vertical_Bottom_To_Top } = ListViewAlignmentType

// Positions are cell centres measured from the middle of the list. The column is 2 * 50 + 10 + 20
// = 130 high, so row 0 stands at 65 - 20 - 25 = 20 and row 1 lies 60 lower. From the bottom, the
// 10 of padding lies below row 0: with 110 in all, -55 + 10 + 25 = -20, although the node's own
// size stays 0 by 0.
test.each([
  ['a row', { type: Horizontal, spacingX: 10 }, 3, [320, 50], { 'row 0': [-110, 0], 'row 2': [110, 0] }],
  ['a column', { type: Vertical, spacingY: 10, paddingTop: 20 }, 2, [100, 130], { 'row 0': [0, 20], 'row 1': [0, -40] }],
  ['rows of a grid', { type: Grid_Horizontal, horizontalNumber: 3 }, 7, [300, 150], { 'row 2': [100, 50], 'row 6': [-100, -50] }],
  ['columns of a grid', { type: Grid_Vertical, verticalNumber: 2 }, 5, [300, 100], { 'row 3': [0, -25], 'row 4': [100, 25] }],
  ['from the bottom', { type: Vertical_Bottom_To_Top, paddingTop: 10 }, 2, [0, 0], { 'row 0': [0, -20], 'row 1': [0, 30] }],
])('%s stands in its cells', (_, fields, count, size, places) => {
  const list = makeList(fields)
  list.setDataList(rowNames(count))
  expect([list.node.width, list.node.height]).toEqual(size)
  expect(shownRows(list.node)).toMatchObject(places)
})

test('parts of all rows share layers and follow their row, and gaps keep their place', () => {
  const list = makeList({ type: Vertical })
  list.setDataList(['a', null, 'c'])
  expect(list.node.children.map(({ name }) => name)).toEqual(['row', 'Attr_0', 'Attr_1', 'Attr_2', 'row'])
  const firstLayer = list.node.child('Attr_0')!
  // The null makes no item but keeps its cell: in a height of 150, a is centred at 50 and c at
  // -50, and their first parts lie 10 higher in the shared layer.
  expect(firstLayer.children.map(({ y }) => y)).toEqual([60, -40])

  // Two rows stand lower than three, and one that is not needed is hidden with its parts.
  list.setDataList(['a'])
  expect(shownRows(list.node)).toEqual({ a: [0, 0] })
  expect(firstLayer.children.map(({ y, active }) => [y, active])).toEqual([[10, true], [-40, false]])
  list.setDataList(['a', 'b', 'c'])
  expect(Object.keys(shownRows(list.node))).toEqual(['a', 'c', 'b'])
})

test('a row comes to the front with all its parts and goes back between the others', () => {
  const list = makeList({ type: Vertical })
  list.setDataList(rowNames(3))
  const layer = list.node.child('Attr_0')!
  const places = layer.children.map((child) => child.toWorld())
  const row = list.node.children.filter(isItem)[1].get(RowItem)!

  row.showAtFront()
  expect(list.node.children.at(-1)).toBe(row.node)
  // At the front the row has its three parts back under its own node and the layer is left with
  // two; the world position has to survive the change of parent.
  expect([row.node.children.length, layer.children.length]).toEqual([3, 2])
  expect(row.node.children[0].toWorld()).toEqual(places[1])
  row.showAtIndex()
  expect(layer.children.map((child) => child.toWorld())).toEqual(places)
  expect(row.node.siblingIndex).toBe(1)
})

function makeScrollList<List extends ScrollListView<string>>(
  list: List,
  { type = Vertical as ListViewAlignmentType, anchor = [0.5, 1] as [number, number], horizontal = false } = {},
): List {
  Object.assign(list, { itemPrefab: rowPrefab, width: 100, height: 100, type })
  stage(
    <ScrollView x={500} y={500} w={1000} h={1000} horizontal={horizontal} vertical={!horizontal} parts={[list]}>
      <node anchor={anchor} w={100} h={100} />
    </ScrollView>,
  )
  return list
}

/** Whether the view is filled with rows, from its upper edge on. */
function firstAndLast(list: ScrollListView<string>): [string, string] {
  const rows = Object.entries(shownRows(list.rootNode)).map(([name, [x, y]]) => ({ name, x: x + list.rootNode.x, y: y + list.rootNode.y }))
  // Rows are 100 in size and the view reaches 500 from its middle, so a row with its centre at 550
  // only touches the edge; 549 leaves that one out. The order is from top to bottom, then left to
  // right. At least one row has to be in view, or reading its name throws.
  const inView = rows.filter(({ x, y }) => Math.abs(x) < 549 && Math.abs(y) < 549).sort((a, b) => b.y - a.y || a.x - b.x)
  return [inView[0].name, inView.at(-1)!.name]
}

/** Whether rows cover the view, as far as there are any. */
function isFilled(list: ScrollListView<string>, count: number): boolean {
  const half = list.scrollView.node.height / 2
  // Only rows whose centre lies inside the view are asked for. One that is not shown gives
  // undefined, which equals no position, and so fails.
  const isSeen = (row: number) => Math.abs(list.getItemPosition(row).y + list.rootNode.y) < half
  const shown = shownRows(list.rootNode)
  return rowNames(count).every((name, row) => !isSeen(row) || shown[name]?.[1] === list.getItemPosition(row).y)
}

test('a long list makes only the rows of its view and fills it wherever it goes', () => {
  const list = makeScrollList(new ScrollListView<string>())
  list.setDataList(rowNames(200))
  expect(list.rootNode.children.filter(isItem)).toHaveLength(12)
  expect(firstAndLast(list)).toEqual(['row 0', 'row 9'])

  list.scrollToIndex(10)
  expect([list.scrollView.offset.y, ...firstAndLast(list)]).toEqual([1000, 'row 10', 'row 19'])
  list.scrollToIndex(150, 0.5)
  run(1)
  expect(firstAndLast(list)).toEqual(['row 150', 'row 159'])
  // It ends what moves the list.
  list.scrollToIndex(0, 0.5)
  run(0.1)
  list.setToIndex(40)
  run(1)
  expect(firstAndLast(list)).toEqual(['row 40', 'row 49'])

  touchStart(500, 500)
  // The finger covers 400, four rows, which leads from row 40 back to row 36. A first row below 36
  // therefore means that the list glides on after the finger has left.
  for (let y = 500; y >= 100; y -= 40) touchMove(500, y)
  stepFrame(1 / 60)
  touchEnd(500, 100)
  run(4)
  const [first, last] = firstAndLast(list).map((name) => Number(name.slice(4)))
  expect(first).toBeLessThan(36)
  expect(last! - first!).toBeGreaterThanOrEqual(9)
  expect(list.rootNode.children.filter(isItem)).toHaveLength(12)
})

test('a list from the bottom and one to the side fill their view at both ends', () => {
  const upwards = makeScrollList(new ScrollListView<string>(), { type: Vertical_Bottom_To_Top, anchor: [0.5, 0] })
  upwards.setDataList(rowNames(50))
  // Row 20 stands at the lower edge here, so the upper name is the higher one. Row 49 has no rows
  // after it and cannot stand there: the view stops with rows 40 to 49.
  for (const [index, rows] of [[20, ['row 29', 'row 20']], [49, ['row 49', 'row 40']], [0, ['row 9', 'row 0']]] as const) {
    upwards.scrollToIndex(index)
    expect(firstAndLast(upwards)).toEqual(rows)
    upwards.setToIndex(index)
    stepFrame(1 / 60)
    expect(firstAndLast(upwards)).toEqual(rows)
  }

  const sideways = makeScrollList(new ScrollListView<string>(), { type: Horizontal, anchor: [0, 0.5], horizontal: true })
  sideways.setDataList(rowNames(50))
  for (const [index, rows] of [[20, ['row 20', 'row 29']], [49, ['row 40', 'row 49']]] as const) {
    sideways.setToIndex(index)
    expect(firstAndLast(sideways)).toEqual(rows)
    sideways.scrollToIndex(index)
    expect(firstAndLast(sideways)).toEqual(rows)
  }
})

test.each([
  ['from the top', { type: Vertical, anchor: [0.5, 1] }, 50, 30, ['row 30', 'row 39']],
  ['at its end', { type: Vertical, anchor: [0.5, 1] }, 50, 49, ['row 40', 'row 49']],
  ['from the bottom', { type: Vertical_Bottom_To_Top, anchor: [0.5, 0] }, 50, 20, ['row 29', 'row 20']],
  ['of few rows', { type: Vertical, anchor: [0.5, 1] }, 8, 0, ['row 0', 'row 7']],
] as const)('a list %s fills a window of another height, and stands as before when it is turned back', (_, { type, anchor }, count, index, rows) => {
  const list = makeScrollList(new ScrollListView<string>(), { type, anchor: [...anchor] })
  list.setDataList(rowNames(count))
  list.scrollToIndex(index)
  const { node, offset } = list.scrollView
  for (const height of [1600, 600]) {
    node.height = height
    stepFrame(1 / 60)
    const inView = Object.values(shownRows(list.rootNode)).map(([, y]) => y + list.rootNode.y).filter((y) => Math.abs(y) < height / 2)
    expect(inView, String(height)).toHaveLength(Math.min(count, height / 100))
  }
  node.height = 1000
  stepFrame(1 / 60)
  expect([list.scrollView.offset, firstAndLast(list)]).toEqual([offset, rows])
  list.setToIndex(index)
  run(1)
  expect(firstAndLast(list)).toEqual(rows)

  // Also where no row ends with the view.
  list.scrollView.scrollTo(0, offset.y - 30)
  // An offset moved by 30 and a height of 1130 make the edges cut through rows, and firstAndLast,
  // which counts on a height of 1000, no longer applies.
  node.height = 1130
  stepFrame(1 / 60)
  expect(isFilled(list, count)).toBe(true)
})

test('fewer rows hide the other items, and changed data keeps the place', () => {
  const list = makeScrollList(new ScrollListView<string>())
  list.setDataList(rowNames(50))
  list.scrollToIndex(20)
  list.updateDataList(rowNames(50).map((name) => `new ${name}`))
  expect(firstAndLast(list)).toEqual(['new row 20', 'new row 29'])
  // One that has become too short comes back softly, as long as some of it is in view.
  list.scrollToIndex(40)
  // Fifty rows allow an offset of up to 50 * 100 - 1000 = 4000, and 48 rows only 3800. After one
  // frame the list is still near 4000, and later it rests at 3800.
  list.updateShowItem(rowNames(48))
  run(1 / 60)
  expect(list.scrollView.offset.y).toBeGreaterThan(3950)
  run(1)
  expect([list.scrollView.offset.y, ...firstAndLast(list)]).toEqual([3800, 'row 38', 'row 47'])
  // Twelve rows are 1200 high, so an offset of 3800 lies wholly past them; the list is put to its
  // end at 200 at once, with no frame in between.
  list.updateShowItem(rowNames(12))
  expect(firstAndLast(list)).toEqual(['row 2', 'row 11'])
  list.setDataList(rowNames(3))
  list.scrollToIndex(0)
  expect(Object.keys(shownRows(list.rootNode))).toEqual(['row 0', 'row 1', 'row 2'])
})

test('an opened row pushes those below it down and leaves the upper edge', () => {
  const list = makeScrollList(new DynamicScrollListView<string>())
  list.maxHeight = 300
  list.setDataList(rowNames(10))
  const placeOf = (name: string) => shownRows(list.rootNode)[name][1]
  list.expandVerticalItem(2, 300)
  // Opening adds 300 - 100 = 200 to the height. Row 2 now reaches from 200 to 500 with its centre
  // at -350, and row 3 begins at 500, which gives -550.
  expect([list.rootNode.height, placeOf('row 1'), placeOf('row 2'), placeOf('row 3')]).toEqual([1200, -150, -350, -550])
  expect(list.scrollView.offset.y).toBe(0)
  list.collapseVerticalItem(2)
  expect([list.rootNode.height, placeOf('row 3')]).toEqual([1000, -350])

  // Closed rows let others come into view, which have their places at once.
  list.setDataList(rowNames(30))
  // With four rows open, row 6 reaches from 1200 to 1500 and stands at the upper edge. Closing a
  // row takes 200 away and draws later rows up, and isFilled is asked without a frame in between.
  for (const row of [3, 4, 5, 6]) list.expandVerticalItem(row, 300)
  list.scrollView.scrollTo(0, 1200)
  for (const row of [3, 4, 5, 6]) {
    list.collapseVerticalItem(row)
    expect(isFilled(list, 30), `without row ${row}`).toBe(true)
  }
})
