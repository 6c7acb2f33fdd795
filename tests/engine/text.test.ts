/*
 * Checks how text becomes lines and runs, and how a label passes the resulting size to its node.
 * Most tests call layoutText directly on a label from makeLabel and compare its lines through
 * linesOf; the first two go through stepFrame instead, because a node gets its new size with the
 * next frame. Widths are chosen around letters that are ten wide, so a limit of 35 has room for
 * three of them. The platform's measureText is shared state, and the test that replaces it has to
 * put it back.
 */
import { expect, test } from 'vitest'
import { addPrefabs, instantiate, makeSpare } from '../../src/engine/assets'
import { stepFrame } from '../../src/engine/frame'
import { part } from '../../src/engine/jsxRuntime'
import { Node } from '../../src/engine/Node'
import { layoutText } from '../../src/engine/textLayout'
import { platform, usePlatform } from '../../src/engine/platform'
import { sizeAllLabels } from '../../src/engine/textSize'
import { Label } from '../../src/engine/visuals'
import { stage } from '../support/stage'

/** A label whose Chinese letters are ten wide. */
function makeLabel(fields: Partial<Label>, width = 0, height = 0): Label {
  const node = new Node()
  node.setSize(width, height)
  stage(node)
  return node.add(part(Label, { size: 10, lineHeight: 12, ...fields }))
}
/**
 * Runs are joined with a bar, so a change of look within a line is visible: '1|个稀有角色' is one line
 * of two runs.
 */
const linesOf = (label: Label) => layoutText(label).lines.map(({ runs }) => runs.map(({ text }) => text).join('|'))

test('a label has the size of its text one frame later', () => {
  const label = makeLabel({ text: '两行\n文字啊' })
  stepFrame(0.1)
  // The longer line has three letters of ten, which gives 30, and two lines of 12 give 24.
  expect([label.node.width, label.node.height]).toEqual([30, 24])
  label.text = '短'
  stepFrame(0.1)
  expect([label.node.width, label.node.height]).toEqual([10, 12])
})

test('new letters give all labels new sizes, also in a tree that waits to be shown', () => {
  const { measureText } = platform
  const prefab = () => new Node()
  addPrefabs({ screen: prefab })
  // The second label sits in a tree made ahead by makeSpare that has not been put on the stage, so
  // it has to be reached without being shown.
  const labels = [makeLabel({ text: '短' }), makeSpare('screen')!.add(part(Label, { text: '短', size: 10 }))]
  stepFrame(0.1)
  usePlatform({ measureText: () => 17 })
  // The texts themselves have not changed, so this call is what makes the labels measure again.
  // With every text now 17 wide, both nodes end at 17.
  sizeAllLabels()
  stepFrame(0.1)
  // Put back before the checks, so that a failing one does not leave the false widths to later
  // tests.
  usePlatform({ measureText })
  expect(labels.map(({ node }) => node.width)).toEqual([17, 17])
  // It is for one alone.
  expect([instantiate(prefab), instantiate(prefab)].map((node) => node === labels[1].node)).toEqual([true, false])
})

test('lines break between Chinese letters, never before a comma or within a word that fits', () => {
  // Three letters would fit into 35, but then the comma would begin the next line, so 三 moves down
  // with it. The emoji takes two UTF-16 units and must not be cut between them.
  expect(linesOf(makeLabel({ text: '一二三，四five六😀七', wrap: true }, 35))).toEqual(['一二', '三，四', 'five六', '😀七'])
  // This word is longer than the line, so here a break within it is allowed.
  expect(linesOf(makeLabel({ text: 'abcdefghij', wrap: true }, 30))).toEqual(['abcde', 'fghij'])
})

test('a number stays with what it counts, a sign with what it follows and a bracket with what it opens, also where the look changes', () => {
  const text = '可随机获得1个稀有角色'
  const marked = '可随机获得<b>1</b>个稀有角色'
  const strong = '攻击速度提高<b>9</b>，伤害不变'
  // Centred and left-aligned text choose their breaks differently, but what belongs together must
  // hold in both.
  for (const align of ['left', 'center'] as const) {
    // The first five letters take 50 of 56. The digit goes down to the 个 it counts, and the next
    // line shows that a change of run between the two does not loosen them.
    expect(linesOf(makeLabel({ text, wrap: true, align }, 56))).toEqual(['可随机获得', '1个稀有角色'])
    expect(linesOf(makeLabel({ text: marked, wrap: true, rich: true, align }, 56))).toEqual(['可随机获得', '1|个稀有角色'])
    // The comma may not begin a line, so it pulls the 9 before it down as well, although the two
    // differ in look.
    expect(linesOf(makeLabel({ text: strong, wrap: true, rich: true, align }, 66))).toEqual(['攻击速度提高', '9|，伤害不变'])
  }
  expect(linesOf(makeLabel({ text: '所有橘猫(x8)变成', wrap: true }, 46))).toEqual(['所有橘猫', '(x8)变成'])
  // A number that fills the line alone must do without.
  expect(linesOf(makeLabel({ text: '12345678个人物来了', wrap: true, align: 'left' }, 50))).toEqual(['12345678', '个人物来了'])
})

test('centred lines have like lengths and end after a comma where they can; others are filled, but none ends with a lonely letter', () => {
  const text = '一二三四五六七八九十'
  // Ten letters need 100. Filling the first line would give nine and one, while centred text is
  // split into five and five.
  expect(linesOf(makeLabel({ text, wrap: true }, 90))).toEqual(['一二三四五', '六七八九十'])
  // Left-aligned text would be filled too, but that leaves one letter alone, so it is split here
  // as well. At 70 the rest is three letters, and the first line stays full with seven.
  expect(linesOf(makeLabel({ text, wrap: true, align: 'left' }, 90))).toEqual(['一二三四五', '六七八九十'])
  expect(linesOf(makeLabel({ text, wrap: true, align: 'left' }, 70))).toEqual(['一二三四五六七', '八九十'])
  // The break after the comma wins over a more even split such as five and six.
  expect(linesOf(makeLabel({ text: '一二三四五六，七八九十', wrap: true }, 90))).toEqual(['一二三四五六，', '七八九十'])
})

test('marks change the look of what they enclose, and what is no mark stays text', () => {
  // The two attributes of the outline stand together without a space and must still be told apart.
  // <b1> resembles a mark but is none.
  const text = '<color=#ff0000>红<size=20>大</size></color><outline color=#000000width=2>边</outline><b>粗</b> a<b1>'
  // A size inside a colour keeps that colour, and after the closing marks the look returns to
  // white, size 10 and no outline.
  const runs = layoutText(makeLabel({ text, rich: true })).lines[0].runs
  expect(runs.map((run) => [run.text, run.color, run.size, run.outline, run.bold])).toEqual([
    ['红', 0xff0000, 10, 0, false],
    ['大', 0xff0000, 20, 0, false],
    ['边', 0xffffff, 10, 2, false],
    ['粗', 0xffffff, 10, 0, true],
    [' a<b1>', 0xffffff, 10, 0, false],
  ])
  // Without rich, marks are shown as they are written.
  expect(linesOf(makeLabel({ text: '<b>名</b>' }))).toEqual(['<b>名</b>'])
})

test('letters shrink until they fit', () => {
  // Four letters are 40 wide and the box is 20, so they shrink to half their size.
  expect(layoutText(makeLabel({ text: '一二三四', shrink: true }, 20, 10)).width).toBeCloseTo(20)
  // At full size two lines of three letters would fit the width of 30, but they would be 24 high
  // in a box of 20. Here the height forces the shrinking.
  const { width, height } = layoutText(makeLabel({ text: '一二三四五六', shrink: true, wrap: true }, 30, 20))
  expect(width).toBeLessThanOrEqual(30)
  expect(height).toBeLessThanOrEqual(20)
})
