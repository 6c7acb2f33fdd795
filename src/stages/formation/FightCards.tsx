/*
 * Builds the row of five fighters together with the view that fills it. The view goes to the
 * caller at once, and each slot then enters its item there, so the cards themselves come later,
 * with the view's `initView`.
 */
import type { Place } from '../../engine/jsxRuntime'
import { HeroCardFace, RoleCardFace } from '../../inventory/faces/CardFaces'
import { SoundButton } from '../../ui'
import { FarmFightCardItem } from './FarmFightCardItem'
import { FarmFightCardView } from './FarmFightCardView'

/** Width of a card, and from card to card. */
const CARD = 118
const STEP = 128

/** The formation in one line, the hero first; 640 units wide. */
export function FightCards({ ref, ...props }: Omit<Place, 'parts' | 'children'> & { ref: (view: FarmFightCardView) => void }) {
  const view = new FarmFightCardView()
  ref(view)
  return (
    <node name="fightCards" {...props} parts={[view]}>
      {[0, 1, 2, 3, 4].map((slot) => <FightCard view={view} slot={slot} />)}
    </node>
  )
}

function FightCard({ view, slot }: { view: FarmFightCardView; slot: number }) {
  const item = new FarmFightCardItem()
  // Cards are matched to slots by position: slots must be made from left to right.
  if (slot === 0) view.heroCardItem = item
  else view.roleCardList.push(item)
  // The scale makes 200 units of the hero's face, or 160 of another's, 118 wide: 0.59 and 0.7375.
  item.cardNode = slot === 0 ? <HeroCardFace scale={CARD / 200} /> : <RoleCardFace scale={CARD / 160} />
  return (
    <SoundButton name={`fighter${slot}`} x={(slot - 2) * STEP} w={CARD} h={148} onClick={() => item.onClickCard()} parts={[item]}>
      {item.cardNode}
    </SoundButton>
  )
}
