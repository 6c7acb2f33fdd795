import { part } from '../../engine/jsxRuntime'
import { ScrollView } from '../../engine/ScrollView'
import { Sprite } from '../../engine/visuals'
import { CustomLayout } from '../../framework/lists/CustomLayout'
import { LabelListItem } from '../../framework/lists/LabelListItem'
import { ListViewAlignmentType } from '../../framework/lists/ListView'
import { ScrollListView } from '../../framework/lists/ScrollListView'
import { Column, EmptyState, Inset, Popup, PrimaryButton, Row, SecondaryButton, Text } from '../../ui'
import { AgeTipsUI } from './AgeTipsUI'
import type { Notice } from './NoticeData'
import { NoticeItem } from './NoticeItem'
import { NoticeUI } from './NoticeUI'
import { PrivacyUI } from './PrivacyUI'
import type { TextLine } from './textLines'

const lineHeight = 38
const lineWidth = 560

/** One line of a long text. */
function Line() {
  const item = new LabelListItem()
  return (
    <node parts={[item]}>
      <Text look="reading" ref={(label) => (item.descLbl = label)} anchor={[0, 0.5]} align="left" x={-lineWidth / 2} />
    </node>
  )
}

/** A long text that the player moves with the finger. */
function LongText({ y, h, ref }: { y: number; h: number; ref: (list: ScrollListView<TextLine>) => void }) {
  const list = part(ScrollListView<TextLine>, { type: ListViewAlignmentType.Vertical, itemPrefab: Line, width: lineWidth, height: lineHeight, paddingTop: 6, paddingBottom: 6 })
  ref(list)
  return (
    <Inset y={y} w={lineWidth + 40} h={h}>
      <ScrollView w={lineWidth + 40} h={h - 28} parts={[list]}>
        <node anchor={[0.5, 1]} w={lineWidth} />
      </ScrollView>
    </Inset>
  )
}

export function AgeTips() {
  const screen = new AgeTipsUI()
  return (
    <Popup screen={screen} name="AgeTipsUI" title="适龄提示" w={680} h={960}>
      <LongText y={-10} h={820} ref={(list) => (screen.scrollListView = list)} />
    </Popup>
  )
}

export function Privacy() {
  const screen = new PrivacyUI()
  return (
    <Popup screen={screen} name="PrivacyUI" title="隐私协议" titleRef={(label) => (screen.titleTxt = label)} w={680} h={1060}>
      <LongText y={50} h={820} ref={(list) => (screen.scrollListView = list)} />
      <Row y={-440} gap={40}>
        <SecondaryButton name="btn_cancel" text="取 消" onClick={() => screen.onClickCancel()} />
        <PrimaryButton name="btn_ok" text="同 意" onClick={() => screen.onClickOk()} />
      </Row>
    </Popup>
  )
}

export function NoticeBoard() {
  const screen = new NoticeUI()
  const list = part(CustomLayout<Notice>, { itemPrefab: NoticeCard })
  screen.noticeList = list
  return (
    <Popup screen={screen} name="NoticeUI" title="公 告" w={680} h={960}>
      <Inset y={-10} w={600} h={820}>
        <ScrollView w={600} h={796}>
          <Column anchor={[0.5, 1]} w={580} gap={14} parts={[list]} />
        </ScrollView>
        <node ref={(node) => (screen.emptyNode = node)}>
          <EmptyState icon="icon/notice" text="暂时没有公告" />
        </node>
      </Inset>
    </Popup>
  )
}

function NoticeCard() {
  const item = new NoticeItem()
  return (
    <Column name="notice" w={568} gap={10} padTop={22} padBottom={26} parts={[item, part(Sprite, { frame: 'ui/row' })]}>
      <Text look="heading" ref={(label) => (item.titleTxt = label)} />
      <Text look="note" ref={(label) => (item.timeTxt = label)} />
      <Text look="reading" ref={(label) => (item.contentTxt = label)} wrap w={520} align="left" />
    </Column>
  )
}
