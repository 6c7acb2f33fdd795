/*
 * Builds the node trees for the level-up result: a burst at the card's place, whose node goes to
 * the screen component, and a prefab for the risen properties. The screen gets PropUp as that
 * prefab, and PropUp gives its list PropUpLine for the single rows.
 */
import { part } from '../../engine/jsxRuntime'
import { Layout } from '../../engine/Layout'
import { CustomLayout } from '../../framework/lists/CustomLayout'
import { Text } from '../../ui'
import { cardPlace } from '../info/cardPlace'
import { Burst } from './Burst'
import { CardLevelUpSuccessUI } from './CardLevelUpSuccessUI'
import { CardPropUpItem, CardPropUpView, type PropRise } from './CardPropUpView'

/** Stands over the card's face in the popup below, and leaves all touches to that one. */
export function LevelUpSuccess() {
  const screen = new CardLevelUpSuccessUI()
  screen.propUpViewPrefab = PropUp
  return (
    <node name="CardLevelUpSuccessUI" parts={[screen]}>
      <node name="overCard" {...cardPlace}>
        <Burst ref={(burst) => (screen.animNode = burst)} />
      </node>
    </node>
  )
}

/**
 * The one list instance is kept in the view and also mounted beside the column layout, so both
 * mean the same component.
 */
function PropUp() {
  const view = new CardPropUpView()
  view.propUpList = part(CustomLayout<PropRise>, { itemPrefab: PropUpLine })
  return <node name="propUp" parts={[view, part(Layout, { kind: 'column', gapY: 2 }), view.propUpList]} />
}

function PropUpLine() {
  const item = new CardPropUpItem()
  return <Text name="propUpLine" look="gold" scale={1.4} parts={[item]} ref={(label) => (item.propUpText = label)} />
}
