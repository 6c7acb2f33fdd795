/*
 * Builds the window in which the player picks a server: tabs on the left, the servers of a tab on
 * the right, a legend of the lamps below. SelectServerUI gets both lists as fields, and the same
 * instances are mounted in the scroll views. The two item functions serve as prefabs: each makes a
 * row object, hands it the visuals it has to fill, and passes taps to its onClickItem.
 */
import { part } from '../../engine/jsxRuntime'
import { ScrollView } from '../../engine/ScrollView'
import { Sprite } from '../../engine/visuals'
import { ListViewAlignmentType } from '../../framework/lists/ListView'
import { ScrollListView } from '../../framework/lists/ScrollListView'
import { Inset, Popup, Row, SoundButton, Tag, Text } from '../../ui'
import { stateFrames } from './SelectServerConst'
import { SelectServerItem, type ServerRow } from './SelectServerItem'
import { SelectServerTabItem, type ServerTab } from './SelectServerTabItem'
import { SelectServerUI } from './SelectServerUI'

/**
 * The fourth lamp belongs to no value of serverState, so its frame is named here and no row shows
 * it through stateFrames.
 */
const { Vertical } = ListViewAlignmentType

/** What the lamps mean. */
const legend = [[stateFrames[0], '新服'], [stateFrames[1], '正常'], [stateFrames[2], '维护'], ['login/server_closed', '未开放']] as const

export function SelectServer() {
  const screen = new SelectServerUI()
  // Both lists are made before the markup, because the screen and the scroll view must hold the
  // same object. Width and height repeat the size of the prefab's button and have to change with
  // it.
  screen.scrollListTabView = part(ScrollListView<ServerTab>, { type: Vertical, itemPrefab: TabItem, width: 150, height: 76, spacingY: 8 })
  screen.scrollListView = part(ScrollListView<ServerRow>, { type: Vertical, itemPrefab: ServerItem, width: 420, height: 92, spacingY: 10 })
  return (
    <Popup screen={screen} name="SelectServerUI" title="服务器选择" w={680} h={860}>
      <ScrollView x={-235} y={20} w={150} h={640} parts={[screen.scrollListTabView]}>
        <node anchor={[0.5, 1]} w={150} />
      </ScrollView>
      <Inset x={80} y={20} w={450} h={660}>
        <ScrollView w={440} h={636} parts={[screen.scrollListView]}>
          <node anchor={[0.5, 1]} w={420} />
        </ScrollView>
      </Inset>
      <Row name="legend" y={-360} gap={10}>
        {legend.flatMap(([frame, text]) => [<Sprite frame={frame} w={28} h={28} />, <Text look="reading" text={text} />, <node w={14} />])}
      </Row>
    </Popup>
  )
}

/**
 * Two faces lie on top of each other and initView switches one of them off, so the refs keep their
 * nodes and not the sprites.
 */
function TabItem() {
  const item = new SelectServerTabItem()
  return (
    <node parts={[item]}>
      <SoundButton w={150} h={76} onClick={() => item.onClickItem()}>
        <Sprite frame="ui/row" ref={(face) => (item.unselectNode = face.node)} w={150} h={76} />
        <Sprite frame="ui/card_selected" ref={(face) => (item.selectedNode = face.node)} w={150} h={76} />
        <Text ref={(label) => (item.contentTxt = label)} />
      </SoundButton>
    </node>
  )
}

function ServerItem() {
  const item = new SelectServerItem()
  // Made ahead of the markup so that the button's own background and item.bgSprite are one sprite;
  // initView later swaps its frame to mark the chosen server.
  const face = part(Sprite, { frame: item.bgSpriteFrame[0] })
  item.bgSprite = face
  return (
    <node parts={[item]}>
      <SoundButton name="row" w={420} h={92} onClick={() => item.onClickItem()} parts={[face]}>
        <Sprite frame={item.stateSpriteFrame[0]} ref={(icon) => (item.iconState = icon)} x={-168} w={36} h={36} />
        <Text look="heading" ref={(label) => (item.nameTxt = label)} anchor={[0, 0.5]} align="left" x={-135} />
        <node x={150} ref={(node) => (item.newNode = node)}>
          <Tag text="新服" color="orange" />
        </node>
      </SoundButton>
    </node>
  )
}
