import { part, type Place } from '../../engine/jsxRuntime'
import { ScrollView } from '../../engine/ScrollView'
import { Sprite } from '../../engine/visuals'
import { GuidePhase } from '../../framework/GuideConst'
import { ListViewAlignmentType } from '../../framework/lists/ListView'
import { HeroCardFace, RoleCardFace } from '../../inventory/faces/CardFaces'
import { GuideMark, SoundButton } from '../../ui'
import { SelectCardListItem } from './SelectCardListItem'
import { SelectCardListView } from './SelectCardListView'

const COLUMNS = 4
const CELL = { width: 152, height: 204 } as const
const FACE = { role: 0.86, hero: 0.69 } as const

interface CardPicksProps extends Omit<Place, 'parts' | 'w'> {
  isHero?: boolean
  /** The tutorial leads to these cards. */
  isGuided?: boolean
  /** Called with the row of a tapped card. */
  onPick: (index: number) => void
  ref: (list: SelectCardListView) => void
}

/** A list of cards that can be ticked; 608 units wide. */
export function CardPicks({ isHero = false, isGuided = false, onPick, ref, h = 600, ...props }: CardPicksProps) {
  const list = part(SelectCardListView, {
    type: ListViewAlignmentType.Grid_Horizontal,
    horizontalNumber: COLUMNS,
    ...CELL,
    paddingTop: 12,
    paddingBottom: 12,
    itemPrefab: () => PickedCard({ isHero, isGuided, onPick }),
  })
  ref(list)
  return (
    <ScrollView name="picks" {...props} w={COLUMNS * CELL.width} h={h} parts={[list]}>
      <node name="content" w={COLUMNS * CELL.width} anchor={[0.5, 1]} />
    </ScrollView>
  )
}

function PickedCard({ isHero, isGuided, onPick }: { isHero: boolean; isGuided: boolean; onPick: (index: number) => void }) {
  const item = part(SelectCardListItem, { onPick })
  return (
    <node name={isHero ? 'HeroCardSelectItem' : 'RoleCardSelectItem'} parts={[item]}>
      <SoundButton name="pick" w={146} h={186} onClick={() => item.onClickItem()}>
        {(item.cardNode = isHero ? <HeroCardFace scale={FACE.hero} /> : <RoleCardFace scale={FACE.role} />)}
        <node name="picked" active={false} ref={(node) => (item.selectFlag = node)}>
          <Sprite frame="ui/picked" w={150} h={188} />
          <Sprite frame="ui/picked_mark" x={54} y={76} w={54} h={54} />
        </node>
        {isGuided && <GuideMark phase={GuidePhase.Card_Up} step={6} isDue={() => !item.selectFlag.active} />}
      </SoundButton>
    </node>
  )
}
