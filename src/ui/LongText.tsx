/*
 * Puts a vertical list of text lines into a scroll view. The caller gets the list through `ref`
 * and fills it with lines.
 */
import { part, type Place } from '../engine/jsxRuntime'
import { ScrollView } from '../engine/ScrollView'
import { LabelListItem } from '../framework/lists/LabelListItem'
import { ListViewAlignmentType } from '../framework/lists/ListView'
import { ScrollListView } from '../framework/lists/ScrollListView'
import { Text } from './Text'

type Line = Parameters<LabelListItem['initView']>[0]

const LINE_HEIGHT = 38
const LINE_WIDTH = 560

interface LongTextProps extends Omit<Place, 'w' | 'parts' | 'children'> {
  h: number
  /** Takes the lines, 23 characters each. */
  ref: (list: ScrollListView<Line>) => void
}

/** A long text that the player moves with the finger. */
export function LongText({ ref, ...props }: LongTextProps) {
  const list = part(ScrollListView<Line>, {
    type: ListViewAlignmentType.Vertical, itemPrefab: TextLine, width: LINE_WIDTH, height: LINE_HEIGHT, paddingTop: 6, paddingBottom: 6,
  })
  ref(list)
  // The view is 600 wide for lines of 560, so that 40 are left over.
  return (
    <ScrollView {...props} w={LINE_WIDTH + 40} parts={[list]}>
      <node anchor={[0.5, 1]} w={LINE_WIDTH} />
    </ScrollView>
  )
}

function TextLine() {
  const item = new LabelListItem()
  return (
    <node parts={[item]}>
      <Text look="reading" ref={(label) => (item.descLbl = label)} anchor={[0, 0.5]} align="left" x={-LINE_WIDTH / 2} />
    </node>
  )
}
