/*
 * Builds the page on which a card is advanced: the card before and after with arrows between them,
 * the property lines, the slots for cards to be spent, the other costs and the button. One
 * CardAdvancedView is made first and receives its nodes and lists through refs and assignments
 * while the tree is built. Clicks go the other way, from a slot to its CostCardItem and from the
 * button to the view. The page starts inactive.
 */
import type { Item } from '../../../common/inventory/Bag'
import { Animation, type Clip } from '../../engine/Animation'
import { part } from '../../engine/jsxRuntime'
import { Layout } from '../../engine/Layout'
import { Mask, Sprite } from '../../engine/visuals'
import { GuidePhase } from '../../framework/GuideConst'
import { CustomLayout } from '../../framework/lists/CustomLayout'
import { ListView, ListViewAlignmentType } from '../../framework/lists/ListView'
import { colors, GuideMark, Inset, PrimaryButton, Rays, RedDot, SoundButton, Text } from '../../ui'
import type { CardProp } from '../details/CardInfoPropItem'
import { CostCell } from '../info/CostCell'
import { Burst } from '../results/Burst'
import { CardQualityUpPropItem } from '../results/CardQualityUpPropItem'
import { CardAdvancedView } from './CardAdvancedView'
import { CostCardItem, type CostCardSlot } from './CostCardItem'

const WIDTH = 616
/**
 * Cell size in both slot lists. A slot's button is 146 wide and its frame 152, so 8 of the 160
 * stay free between neighbouring frames.
 */
const SLOT = { width: 160, height: 200 } as const

/** The way from one face to the other. */
const lead: Clip = {
  name: 'lead',
  duration: 1.2,
  wrap: 'loop',
  tracks: [0, 1, 2].map((step) => ({
    node: `arrow${step}`,
    field: 'opacity' as const,
    keys: [[0, 110], [0.15 * step, 110], [0.15 * step + 0.2, 255, 'smooth' as const], [0.15 * step + 0.6, 110], [1.2, 110]],
  })),
}
/** Where a spark stands beside the higher card, and when it shines. */
const sparks = [[-128, 118], [122, 96], [-146, -108], [128, -104], [152, 10]] as const
/**
 * Each track finds its node by name, so `spark0` to `spark4` must be called the same here and in
 * the tree.
 */
const twinkle: Clip = {
  name: 'twinkle',
  duration: 2.4,
  wrap: 'loop',
  tracks: sparks.map((_, spark) => {
    // Sparks follow each other by 0.4 seconds. The last, spark 4, starts at 1.6, is full at 1.9
    // and small again at 2.3, just inside the loop of 2.4. A sixth would end at 2.7, so it needs a
    // longer duration.
    const start = spark * 0.4
    // The first and the last key hold the same scale, so the loop starts again without a jump.
    return { node: `spark${spark}`, field: 'scale', keys: [[0, 0.35], [start, 0.35, 'smooth'], [start + 0.3, 1, 'smooth'], [start + 0.7, 0.35], [2.4, 0.35]] }
  }),
}
/**
 * The track names no node, as the clip is put on the plus sprite itself. It ends at the scale at
 * which it begins.
 */
const ask: Clip = { name: 'ask', duration: 1, wrap: 'loop', tracks: [{ field: 'scale', keys: [[0, 1, 'smooth'], [0.5, 1.12, 'smooth'], [1, 1]] }] }

export function Advanced({ ref }: { ref: (view: CardAdvancedView) => void }) {
  const view = new CardAdvancedView()
  // The caller gets the view while its fields are still unset, so it can keep it here but not yet
  // use its nodes.
  ref(view)
  // The lists are made ahead of the tree, so that the same object is both a field of the view and
  // an entry in `parts` below.
  view.propsListView = part(ListView<CardProp>, { type: ListViewAlignmentType.Vertical, itemPrefab: PropLine, width: WIDTH, height: 54 })
  view.costLayoutList = part(CustomLayout<Item>, { itemPrefab: CostCell })
  // Shared by both slot lists. Each cell is given this one view, because its guide mark has to ask
  // whether the advance is affordable.
  const slots = { type: ListViewAlignmentType.Horizontal, itemPrefab: () => <CostCard view={view} />, ...SLOT }
  view.roleSelectCardList = part(ListView<CostCardSlot>, slots)
  // Stands at the same x and y as the role list, so the two cover each other if both are shown
  // with slots.
  view.heroSelectCardList = part(ListView<CostCardSlot>, slots)
  // The guide marks take functions for `isDue`, so the view's state is read when they ask and not
  // while the tree is being built, when it would be too early.
  return (
    <node name="advanced" active={false} parts={[view]}>
      <Sprite name="stage" frame="ui/stage" w={WIDTH} ref={(stage) => (view.stageNode = stage.node)}>
        <node name="sky" w={WIDTH - 16} ref={(node) => (view.skyNode = node)} parts={[new Mask()]}>
          <node name="light" ref={(node) => (view.lightNode = node)} parts={[part(Animation, { defaultClip: twinkle, playOnLoad: true })]}>
            <Rays color={colors.gold} w={1000} round={60} />
            {sparks.map(([x, y], spark) => <Sprite name={`spark${spark}`} frame="ui/spark" x={x} y={y} w={46} h={46} />)}
          </node>
        </node>
        <node name="preCard" ref={(node) => (view.preCardRootNode = node)} />
        <node name="arrow" x={-30} ref={(node) => (view.cardArrowNode = node)} parts={[part(Animation, { defaultClip: lead, playOnLoad: true })]}>
          {[0, 1, 2].map((step) => <Sprite name={`arrow${step}`} frame="ui/rise" x={(step - 1) * 36} w={44} h={54} />)}
        </node>
        <node name="nextCard" x={160} ref={(node) => (view.nextCardViewNode = node)}>
          <node scale={1.36} ref={(node) => (view.nextCardRootNode = node)} />
        </node>
      </Sprite>
      {(view.propsNode = <Inset name="props" w={WIDTH} h={174}><node parts={[view.propsListView]} /></Inset>)}
      <node name="price" ref={(node) => (view.selectCardViewNode = node)}>
        <Text look="heading" text="进阶消耗" y={-76} />
        {[-204, 204].map((x) => <Sprite frame="ui/white" color={colors.paperLine} x={x} y={-76} w={208} h={3} />)}
        <Inset y={-210} w={WIDTH} h={220} />
        <node name="roleSlots" x={-138} y={-210} parts={[view.roleSelectCardList]} />
        <node name="heroSlots" x={-138} y={-210} parts={[view.heroSelectCardList]} />
      </node>
      <node name="costs" x={172} y={-210} w={232} parts={[part(Sprite, { frame: 'ui/row' }), part(Layout, { kind: 'column', gapY: 16, padTop: 26, padBottom: 28 }), view.costLayoutList]} />
      <PrimaryButton name="btn_advanced" mustBeSeen y={-396} w={360} h={110} ref={(button) => (view.qualityUpButton = button)} labelRef={(label) => (view.qualityUpBtnText = label)} onClick={() => view.onClickAdvanced()}>
        <RedDot x={168} y={46} ref={(dot) => (view.redPoint = dot)} />
        <GuideMark phase={GuidePhase.Card_Up} step={8} isDue={() => view.isAffordable && view.isPaid} />
      </PrimaryButton>
      <Burst ref={(burst) => (view.burstNode = burst)} />
    </node>
  )
}

/**
 * One line of the property list, laid out around its middle. The name is anchored at its left end,
 * so a longer one grows to the right, towards the value at x 30.
 */
function PropLine() {
  const item = new CardQualityUpPropItem()
  return (
    <node parts={[item]}>
      <Sprite name="icon" frame="" x={-272} w={42} h={42} ref={(icon) => (item.propIcon = icon)} />
      <Text name="propName" anchor={[0, 0.5]} align="left" x={-236} ref={(label) => (item.nameTxt = label)} />
      <Text name="value" look="heading" x={30} ref={(label) => (item.valueTxt = label)} />
      <Sprite name="arrow" frame="ui/rise" x={126} w={31} h={38} ref={(arrow) => (item.upArrowNode = arrow.node)} />
      <Text name="nextValue" look="good" x={220} scale={1.35} ref={(label) => (item.nextValueTxt = label)} />
    </node>
  )
}

/**
 * One slot for a card to be spent. Its button carries two layers: the pale `wanted` with the plus,
 * and `chosen`, which comes later in the tree and holds the card itself. The guide mark is due on
 * the slot with index 0 only, and reads the index when asked, since the list may number a cell
 * after it is built.
 */
function CostCard({ view }: { view: CardAdvancedView }) {
  const item = new CostCardItem()
  // Made before the tree, which needs it as a part of the plus sprite. Unlike the stage's two
  // animations it does not ask for `playOnLoad`.
  item.selectAnima = part(Animation, { defaultClip: ask })
  return (
    <node parts={[item]}>
      <SoundButton name="costCard" w={146} h={184} onClick={() => item.onClickSelectCard()} parts={[(item.qualitySprite = part(Sprite, { frame: '' }))]}>
        <Sprite name="frame" frame="ui/quality_frame" w={152} h={188} y={1} active={false} ref={(frame) => (item.qualityFrameNode = frame.node)} />
        <node name="wanted" opacity={150} ref={(node) => (item.selectNode = node)}>
          <node name="figure" y={24} scale={0.8} ref={(node) => (item.tipsCardRootNode = node)} />
          <Sprite name="element" frame="" y={24} w={84} h={84} ref={(icon) => (item.tipsAttackProp = icon)} />
          <Sprite name="plus" frame="ui/round/green" y={-50} w={56} h={60} parts={[item.selectAnima]}>
            <Sprite frame="ui/glyph/plus" y={3} w={40} h={40} />
          </Sprite>
        </node>
        <node name="chosen" scale={0.92} ref={(node) => (item.cardNode = node)} />
        <GuideMark phase={GuidePhase.Card_Up} step={5} isDue={() => view.isAffordable && item.index === 0} />
      </SoundButton>
    </node>
  )
}
