/*
 * Builds a page of sample cards, so that the card faces can be compared across qualities and
 * levels. Each record is made by card, keyed by the positions in BagItemIdx, and shown fills it
 * into a freshly built face before the page takes that face in. The rows differ only in face,
 * place and values.
 */
import { BagItemIdx, BagSubType } from '../../../common/inventory/BagConst'
import type { Node } from '../../engine/Node'
import { CardAvatarItem } from '../../inventory/faces/CardAvatarItem'
import { CardBase } from '../../inventory/faces/CardBase'
import { CardAvatar, HeroCardFace, RewardCardFace, RoleCardFace } from '../../inventory/faces/CardFaces'
import { Group, Page } from './KitPage'

const { type_id, sub_type, level, quality } = BagItemIdx

function card(typeId: number, cardQuality: number, cardLevel = 1) {
  // Ids above 30,000,000 count as heroes: 30000001 becomes a HERO_CARD, 10000011 a ROLE_CARD.
  const isHero = typeId > 30_000_000
  return { [type_id]: typeId, [sub_type]: isHero ? BagSubType.HERO_CARD : BagSubType.ROLE_CARD, [level]: cardLevel, [quality]: cardQuality }
}

/** Shows a card on a face or in a cell. */
function shown(face: Node, record: ReturnType<typeof card>): Node {
  // A face is filled through whichever of the two components it carries; a missing one is skipped,
  // so full faces and small avatars can share this step.
  face.get(CardBase)?.init(record)
  face.get(CardAvatarItem)?.init(record)
  return face
}

/** Cards of every quality. */
export function Cards(next: () => void) {
  // The offsets centre the rows of four: x * 166 - 249 gives -249, -83, 83 and 249.
  return (
    <Page title="卡 牌" next={next}>
      <Group title="角色" y={350} h={440}>
        {[card(10000011, 1), card(10000009, 2, 30), card(10000016, 3, 41), card(10000013, 5, 60)].map((record, x) => shown(<RoleCardFace x={x * 166 - 249} y={108} />, record))}
        {[card(10000041, 6, 80), card(10000039, 9, 160), card(10000040, 12, 200), card(10000030, 15, 260)].map((record, x) => shown(<RoleCardFace x={x * 166 - 249} y={-108} />, record))}
      </Group>
      <Group title="英雄，刚抽到的卡" y={-65} h={270}>
        {[card(30000001, 1), card(30000002, 5)].map((record, x) => shown(<HeroCardFace x={x * 212 - 225} />, record))}
        {[card(10000022, 4), card(30000003, 10)].map((record, x) => shown(<RewardCardFace x={x * 122 + 152} scale={0.75} />, record))}
      </Group>
      <Group title="小卡" y={-410} h={310}>
        {[card(10000011, 1), card(10000037, 2, 41), card(10000027, 3, 101), card(30000004, 4)].map((record, x) => shown(<CardAvatar x={x * 156 - 234} y={74} />, record))}
        {[card(10000041, 7, 61), card(10000028, 8, 121), card(10000033, 11, 260), card(30000005, 15)].map((record, x) => shown(<CardAvatar x={x * 156 - 234} y={-74} />, record))}
      </Group>
    </Page>
  )
}
