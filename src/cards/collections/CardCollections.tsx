import { part, type Place } from '../../engine/jsxRuntime'
import { Layout } from '../../engine/Layout'
import { ScrollView } from '../../engine/ScrollView'
import { Sprite } from '../../engine/visuals'
import { CustomLayout } from '../../framework/lists/CustomLayout'
import { ListViewAlignmentType } from '../../framework/lists/ListView'
import { RoleCardFace } from '../../inventory/faces/CardFaces'
import { RoleCard } from '../../inventory/faces/RoleCard'
import { Column, RedDot, RoundButton, SoundButton, Text } from '../../ui'
import { CardCollectionLevelItem } from './CardCollectionLevelItem'
import { CardCollectionListIItem, type CollectLevel } from './CardCollectionListIItem'
import { CardCollectionListView } from './CardCollectionListView'
import { CardCollectionView } from './CardCollectionView'

const WIDTH = 628
const CLOSED = 296
const LEVEL = 128
const GAP = 12

interface CardCollectionsProps extends Omit<Place, 'parts'> {
  ref: (view: CardCollectionView) => void
}

/** Above the list, for the line that tells when groups act. */
const HEAD = 40

/** The list of all card groups. */
export function CardCollections({ ref, h = 1000, ...props }: CardCollectionsProps) {
  const view = new CardCollectionView()
  ref(view)
  view.cardCollectionListView = part(CardCollectionListView, {
    type: ListViewAlignmentType.Vertical,
    width: WIDTH,
    height: CLOSED,
    spacingY: GAP,
    maxHeight: CLOSED + 3 * (LEVEL + 8),
    itemPrefab: Group,
  })
  return (
    <node name="collections" {...props} parts={[view]}>
      <Text look="note" text="同组四名角色一起上阵时生效，各级效果叠加" y={(h - HEAD) / 2} />
      <ScrollView y={-HEAD / 2} w={WIDTH} h={h - HEAD} parts={[view.cardCollectionListView]}>
        <node name="content" w={WIDTH} anchor={[0.5, 1]} />
      </ScrollView>
    </node>
  )
}

function Group() {
  const item = new CardCollectionListIItem()
  item.addLayout = part(CustomLayout<CollectLevel>, { itemPrefab: Level })
  return (
    <node name="group" parts={[item]}>
      <Layout name="ground" kind="column" gapY={8} padBottom={14} w={WIDTH} ref={(layout) => (item.rootLayout = layout)} parts={[part(Sprite, { frame: 'ui/row' })]}>
        <node name="head" w={WIDTH} h={CLOSED - 14}>
          <Sprite name="title" frame="" x={-204} y={110} w={200} h={50} ref={(title) => (item.titleSprite = title)}>
            <Text look="label" w={184} h={40} shrink ref={(label) => (item.titleTxt = label)} />
          </Sprite>
          <Text name="active" look="good" anchor={[0, 0.5]} align="left" x={-92} y={110} ref={(label) => (item.activeTxt = label)} />
          <Text name="inactive" look="note" text="（未激活）" anchor={[0, 0.5]} align="left" x={-92} y={110} ref={(label) => (item.unActiveTxt = label)} />
          {[0, 1, 2, 3].map((place) => {
            const face = <RoleCardFace x={-246 + place * 122} y={8} scale={0.74} />
            item.roleCardList.push(face.get(RoleCard)!)
            return face
          })}
          <Text name="bonus" look="reading" rich anchor={[0, 0.5]} align="left" x={-300} y={-104} ref={(label) => (item.addTxt = label)} />
          <RoundButton name="btn_open" glyph="down" x={250} y={8} w={88} onClick={() => item.onClickOpenBtn()} ref={(button) => (item.btnOpen = button.node)} />
          <RoundButton name="btn_close_group" glyph="up" x={250} y={8} w={88} onClick={() => item.onClickOpenBtn()} ref={(button) => (item.btnClose = button.node)} />
          <RedDot x={286} y={46} ref={(dot) => (item.redPoint = dot)} />
        </node>
        <Column name="levels" w={WIDTH} gap={8} parts={[item.addLayout]} />
      </Layout>
    </node>
  )
}

function Level() {
  const item = new CardCollectionLevelItem()
  item.starSpriteFrameList = ['ui/star_empty', 'ui/star']
  item.takeSprite = part(Sprite, { frame: 'ui/card' })
  const text = { anchor: [0, 0.5] as [number, number], align: 'left' as const }
  // Ends before the award.
  const line = { ...text, x: -150, w: 346, h: 34, shrink: true }
  return (
    <Sprite name="level" frame="ui/inset" w={WIDTH - 24} h={LEVEL} ref={(ground) => (item.ground = ground)} parts={[item]}>
      <Text name="levelNo" x={-274} ref={(label) => (item.levelTxt = label)} />
      <node name="lines" ref={(lines) => (item.linesNode = lines)}>
        <Sprite frame="" x={-234} y={38} w={30} h={30} ref={(star) => item.starSpriteList.push(star)} />
        <Text text="条件：" look="reading" {...text} x={-216} y={38} />
        <Text name="condition" look="reading" rich {...line} y={38} ref={(label) => (item.conditioncDesc = label)} />
        <Sprite frame="" x={-234} y={0} w={30} h={30} ref={(star) => item.starSpriteList.push(star)} />
        <Text text="效果：" look="reading" {...text} x={-216} y={0} />
        {[0, -34].map((y) => <Text name="effect" look="reading" rich {...line} y={y} ref={(label) => item.addLabelItemList.push(label)} />)}
      </node>
      <SoundButton name="btn_take" x={250} w={92} h={108} onClick={() => item.onClickTakeAward()} parts={[item.takeSprite]}>
        <Sprite name="icon" frame="" y={16} w={56} h={56} ref={(icon) => (item.awardItemIcon = icon)} />
        <Text name="count" look="label" y={-30} ref={(label) => (item.awardNumTxt = label)} />
        <node name="taken" ref={(node) => (item.getedTxt = node)}>
          <Sprite frame="ui/tick" y={16} w={52} h={52} />
          <Text look="good" text="已领取" y={-28} scale={0.85} />
        </node>
        <RedDot x={38} y={48} ref={(dot) => (item.redPoint = dot)} />
      </SoundButton>
    </Sprite>
  )
}
