import { part, type Place } from '../../engine/jsxRuntime'
import { Mask, Sprite } from '../../engine/visuals'
import { ListView, ListViewAlignmentType } from '../../framework/lists/ListView'
import { Inset, RollingNumber, Row, SoundButton, Text } from '../../ui'
import { CardDetailsView } from './CardDetailsView'
import { CardInfoPropItem } from './CardInfoPropItem'
import { type CardSkill, CardInfoSkillItem } from './CardInfoSkillItem'
import { PropsListView } from './PropsListView'

const WIDTH = 616
const SKILL = 86
/** Where the middle of the card's face stands. */
export const facePlace = { x: -196, y: 212 } as const

interface CardDetailsProps extends Omit<Place, 'parts'> {
  view?: CardDetailsView
  ref: (view: CardDetailsView) => void
}

/** What a card is and can do; 616 units wide and 690 high. */
export function CardDetails({ view = new CardDetailsView(), ref, children, ...props }: CardDetailsProps) {
  ref(view)
  view.propsListView = part(PropsListView, { itemPrefab: PropLine, width: WIDTH })
  view.skillListView = part(ListView<CardSkill>, { type: ListViewAlignmentType.Horizontal, itemPrefab: SkillCell, width: SKILL, height: SKILL })
  return (
    <node name="cardDetails" {...props} parts={[view]}>
      <node w={WIDTH + 20} h={500} y={facePlace.y} parts={[new Mask()]}>
        <Sprite name="light" frame="ui/light" x={facePlace.x} w={460} h={460} />
      </node>
      <node name="face" {...facePlace} scale={1.25} ref={(node) => (view.cardRootNode = node)} />
      <Row x={120} y={316} gap={10}>
        <Sprite name="quality" frame="" ref={(badge) => (view.cardQualityDescIcon = badge)} />
        <Sprite name="element" frame="" w={40} h={40} ref={(icon) => (view.attackPropIcon = icon)} />
        <Text name="elementName" ref={(label) => (view.attackPropTxt = label)} />
      </Row>
      <Inset x={118} y={192} w={380} h={190}>
        <Text look="heading" text="卡牌介绍" y={64} />
        <Text name="desc" look="reading" wrap align="left" w={348} y={-22} ref={(label) => (view.cardDescTxt = label)} />
      </Inset>
      {(view.propsNode = (
        <Inset name="props" w={WIDTH}>
          <node parts={[view.propsListView]} />
        </Inset>
      ))}
      <node name="skills" y={-296} parts={[view.skillListView]} />
      {children}
    </node>
  )
}

function PropLine() {
  const item = new CardInfoPropItem()
  return (
    <node parts={[item]}>
      <Sprite name="icon" frame="" x={-276} w={40} h={40} ref={(icon) => (item.propIcon = icon)} />
      <Text name="propName" anchor={[0, 0.5]} align="left" x={-244} ref={(label) => (item.nameTxt = label)} />
      <Text
        name="value"
        look="heading"
        anchor={[0, 0.5]}
        align="left"
        x={-100}
        w={398}
        h={40}
        shrink
        wrap
        rich
        ref={(label) => (item.valueTxt = label)}
        parts={[(item.valueNumber = new RollingNumber())]}
      />
      <Text name="rise" look="good" anchor={[0, 0.5]} align="left" x={30} scale={1.15} ref={(label) => (item.addValueTxt = label)} />
    </node>
  )
}

function SkillCell() {
  const item = new CardInfoSkillItem()
  return (
    <node parts={[item]}>
      <SoundButton name="skill" w={78} h={78} onClick={() => item.onClickItem()} parts={[(item.qualityGround = part(Sprite, { frame: '' }))]}>
        <Sprite name="icon" frame="" y={4} w={58} h={58} ref={(icon) => (item.icon = icon)} />
        <Text name="skillLevel" look="label" y={-38} scale={0.92} ref={(label) => (item.levelTxt = label)} />
      </SoundButton>
    </node>
  )
}
