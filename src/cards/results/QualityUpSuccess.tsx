import { part } from '../../engine/jsxRuntime'
import { Sprite } from '../../engine/visuals'
import { GuidePhase } from '../../framework/GuideConst'
import { ListView, ListViewAlignmentType } from '../../framework/lists/ListView'
import { HeroCardFace, RoleCardFace } from '../../inventory/faces/CardFaces'
import { colors, GuideMark, Inset, Popup, Rays, Text } from '../../ui'
import type { CardProp } from '../details/CardInfoPropItem'
import { CardQualityUpPropItem } from './CardQualityUpPropItem'
import { CardQualityUpSuccessUI } from './CardQualityUpSuccessUI'

export function QualityUpSuccess() {
  const screen = new CardQualityUpSuccessUI()
  screen.propsListView = part(ListView<CardProp>, { type: ListViewAlignmentType.Vertical, itemPrefab: PropLine, width: 520, height: 64 })
  return (
    <Popup name="CardQualityUpSuccessUI" screen={screen} title="进阶成功" h={800} closeMark={<GuideMark phase={GuidePhase.Card_Up} step={9} />}>
      <Rays color={colors.gold} y={140} w={620} round={16} />
      {(screen.roleCardNode = <RoleCardFace y={140} scale={1.6} />)}
      {(screen.heroCardNode = <HeroCardFace y={140} scale={1.3} active={false} />)}
      <Inset name="props" y={-220} w={560} h={220}>
        <node parts={[screen.propsListView]} />
      </Inset>
    </Popup>
  )
}

function PropLine() {
  const item = new CardQualityUpPropItem()
  return (
    <node parts={[item]}>
      <Text name="propName" anchor={[0, 0.5]} align="left" x={-240} ref={(label) => (item.nameTxt = label)} />
      <Text name="value" look="heading" x={20} ref={(label) => (item.valueTxt = label)} />
      <Sprite name="arrow" frame="ui/glyph/right" x={110} w={40} h={40} ref={(arrow) => (item.upArrowNode = arrow.node)} />
      <Text name="nextValue" look="good" x={190} scale={1.25} ref={(label) => (item.nextValueTxt = label)} />
    </node>
  )
}
