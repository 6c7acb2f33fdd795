/*
 * Lays out the codex popup with two tabs, a row of element filters and a scrolling grid of
 * entries, and wires them to a CardBooksUI. The tree itself decides nothing: tabs and filters call
 * the screen, which receives the parts it steers through refs. The filters share one ToggleGroup,
 * and the grid builds its cells with Entry.
 */
import { RoleSpecialAttackType } from '../../../common/battle/FighterConst'
import { AttackPropStaticConfig } from '../../../common/inventory/CardConst'
import { part } from '../../engine/jsxRuntime'
import type { Node } from '../../engine/Node'
import { ScrollView } from '../../engine/ScrollView'
import { type Toggle, ToggleGroup } from '../../engine/Toggle'
import { Sprite } from '../../engine/visuals'
import { ListViewAlignmentType } from '../../framework/lists/ListView'
import { ScrollListView } from '../../framework/lists/ScrollListView'
import { RoleCardFace } from '../../inventory/faces/CardFaces'
import { Inset, Popup, RedDot, Row, SoundButton, SoundToggle, Tabs, Text } from '../../ui'
import { CardCollections } from '../collections/CardCollections'
import type { BookEntry } from './bookEntries'
import { CardBooksItem } from './CardBooksItem'
import { CardBooksUI } from './CardBooksUI'

/**
 * Larger than the button of 146 by 186 in Entry, which leaves gaps of 6 across and 20 down between
 * neighbours.
 */
const CELL = { width: 152, height: 206 } as const
/**
 * Also sets the width of the scroll area: 4 times 152 is 608, which leaves 12 on either side
 * within the inset of 632.
 */
const COLUMNS = 4
const elements = Object.values(RoleSpecialAttackType)

export function CardBooks() {
  const screen = new CardBooksUI()
  const group = new ToggleGroup()
  // Created ahead of the tree because the same instance is needed twice, as a field of the screen
  // and as a part of the ScrollView.
  screen.roleList = part(ScrollListView<BookEntry>, {
    type: ListViewAlignmentType.Grid_Horizontal,
    horizontalNumber: COLUMNS,
    ...CELL,
    paddingTop: 14,
    paddingBottom: 14,
    itemPrefab: Entry,
  })
  return (
    <Popup name="CardBooksUI" screen={screen} title="图鉴" titleRef={(label) => (screen.titleTxt = label)} w={680} h={1250}>
      <Tabs names={['角色', '组合']} y={520} w={616} h={66} onSelect={(tab) => screen.onClickTab(tab)} ref={(tabs) => (screen.tabs = tabs)} />
      <Row name="elements" y={436} gap={6} ref={(row) => (screen.elementBar = row.node)}>
        <ElementToggle group={group} onSelect={() => screen.onSelectElement()} ref={(toggle) => (screen.checkAllToggle = toggle)} />
        {elements.map((element) => <ElementToggle group={group} element={element} onSelect={() => screen.onSelectElement(element)} />)}
      </Row>
      <node name="roles" y={-106} ref={(node) => (screen.roleView = node)}>
        <Inset w={632} h={970} />
        <ScrollView w={COLUMNS * CELL.width} h={950} parts={[screen.roleList]}>
          <node name="content" w={COLUMNS * CELL.width} anchor={[0.5, 1]} />
        </ScrollView>
      </node>
      <CardCollections y={-56} h={1074} ref={(view) => (screen.collectionView = view)} />
    </Popup>
  )
}

interface ElementToggleProps {
  group: ToggleGroup
  /** All of them when left out. */
  element?: number
  onSelect: () => void
  ref?: (toggle: Toggle) => void
}

/**
 * Without an element it becomes the toggle for all of them, with a text in place of an icon. The
 * test is for truth, so an element numbered 0 would be taken for that toggle too.
 */
function ElementToggle({ group, element, onSelect, ref }: ElementToggleProps) {
  let onMark!: Node
  const toggle = part(SoundToggle, { group, onToggle: onSelect })
  ref?.(toggle)
  const tree = (
    <node name={element ? `element${element}` : 'allElements'} w={84} h={88} parts={[part(Sprite, { frame: 'ui/card' }), toggle]}>
      <Sprite frame="ui/picked" w={88} h={90} active={false} ref={(mark) => (onMark = mark.node)} />
      {element ? <Sprite frame={AttackPropStaticConfig[element].iconPath} w={62} h={62} /> : <Text text="全部" />}
    </node>
  )
  // The mark exists only once the tree has been built, whereas the toggle had to exist before it
  // to be one of its parts. Hence the link is made last.
  toggle.onMark = onMark
  return tree
}

/**
 * Each call makes its own item, so a cell keeps its own face and red dot. The face is assigned to
 * the item and placed in the tree by one expression.
 */
function Entry() {
  const item = new CardBooksItem()
  return (
    <node parts={[item]}>
      <SoundButton name="entry" w={146} h={186} onClick={() => item.onClickCard()}>
        {(item.cardNode = <RoleCardFace scale={0.88} />)}
        <RedDot x={58} y={82} ref={(dot) => (item.redPoint = dot)} />
      </SoundButton>
    </node>
  )
}
