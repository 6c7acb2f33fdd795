/*
 * Builds the popups for the age advice, the privacy texts and the notices. Each builder makes its
 * controller first, and the refs then hand it the labels, lists and nodes that it fills when it is
 * shown. A controller field without its ref would stay undefined until onShow fails on it.
 */
import { part } from '../../engine/jsxRuntime'
import { ScrollView } from '../../engine/ScrollView'
import { Sprite } from '../../engine/visuals'
import { CustomLayout } from '../../framework/lists/CustomLayout'
import type { ScrollListView } from '../../framework/lists/ScrollListView'
import { Column, EmptyState, Inset, LongText, Popup, PrimaryButton, Row, SecondaryButton, Text } from '../../ui'
import { AgeTipsUI } from './AgeTipsUI'
import type { Notice } from './NoticeData'
import { NoticeItem } from './NoticeItem'
import { NoticeUI } from './NoticeUI'
import { PrivacyUI } from './PrivacyUI'
import type { TextLine } from './textLines'

/** The text of a popup. */
function TextPanel({ y, h, ref }: { y: number; h: number; ref: (list: ScrollListView<TextLine>) => void }) {
  // The list is 28 lower than its frame: 792 in one of 820.
  return (
    <Inset y={y} w={600} h={h}>
      <LongText h={h - 28} ref={ref} />
    </Inset>
  )
}

export function AgeTips() {
  const screen = new AgeTipsUI()
  return (
    <Popup screen={screen} name="AgeTipsUI" title="适龄提示" w={680} h={960}>
      <TextPanel y={-10} h={820} ref={(list) => (screen.scrollListView = list)} />
    </Popup>
  )
}

export function Privacy() {
  const screen = new PrivacyUI()
  // The title here is only the first one; PrivacyUI.onShow writes the right one into the label
  // that titleRef hands over.
  return (
    <Popup screen={screen} name="PrivacyUI" title="隐私协议" titleRef={(label) => (screen.titleTxt = label)} w={680} h={1060}>
      <TextPanel y={50} h={820} ref={(list) => (screen.scrollListView = list)} />
      <Row y={-440} gap={40}>
        <SecondaryButton name="btn_cancel" text="取 消" onClick={() => screen.onClickCancel()} />
        <PrimaryButton name="btn_ok" text="同 意" onClick={() => screen.onClickOk()} />
      </Row>
    </Popup>
  )
}

export function NoticeBoard() {
  const screen = new NoticeUI()
  // Made ahead of the tree, because it is needed twice: as a part of the column, and as the list
  // that the controller fills. NoticeCard is given as a function, so it can build a card for each
  // notice.
  const list = part(CustomLayout<Notice>, { itemPrefab: NoticeCard })
  screen.noticeList = list
  return (
    <Popup screen={screen} name="NoticeUI" title="公 告" w={680} h={800}>
      <Inset y={-10} w={600} h={660}>
        <ScrollView w={600} h={636}>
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
  // The item is itself a part of the card and also holds its labels, so initView can write to
  // them. Title and content wrap at 520 within a card of 568, which leaves 24 on either side.
  const item = new NoticeItem()
  return (
    <Column name="notice" w={568} gap={10} padTop={22} padBottom={26} parts={[item, part(Sprite, { frame: 'ui/row' })]}>
      <Text look="heading" ref={(label) => (item.titleTxt = label)} wrap w={520} />
      <Text look="note" ref={(label) => (item.timeTxt = label)} />
      <Text look="reading" ref={(label) => (item.contentTxt = label)} wrap w={520} align="left" />
    </Column>
  )
}
