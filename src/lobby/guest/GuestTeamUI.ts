/*
 * Shows a team beside an avatar. onShow unpacks the cards, sorts them into the hero and the roles
 * by type id, fills the fixed cards of the tree, and then places the bubble from the avatar's
 * position, turned into the screen's own coordinates.
 */
import type { Item } from '../../../common/inventory/Bag'
import { BagItemIdx } from '../../../common/inventory/BagConst'
import { CardTypeIdLimit } from '../../../common/inventory/CardConst'
import type { common } from '../../../protocol/generated/schema'
import { unpackValues } from '../../../protocol/values'
import type { Node, Point } from '../../engine/Node'
import { visibleSize } from '../../engine/view'
import { UIBase } from '../../framework/UIBase'
import type { HeroCard } from '../../inventory/faces/HeroCard'
import type { RoleCard } from '../../inventory/faces/RoleCard'
import { isKnown } from '../../inventory/isKnown'

export interface GuestTeamData {
  /** One hero and up to four roles. */
  readonly cards: readonly { readonly values: common.value | null }[]
  /** Of the avatar beside which the team is shown, with its height. */
  readonly worldPosition: Point
  readonly height: number
}

declare module '../../framework/ModuleDefine' {
  interface ScreenData {
    GuestTeamUI: GuestTeamData
  }
}

/** Another player's formation in a bubble beside his avatar. */
export class GuestTeamUI extends UIBase<GuestTeamData> {
  rootNode!: Node
  arrowTopNode!: Node
  arrowBtmNode!: Node
  heroCard!: HeroCard
  roleCardList: readonly RoleCard[] = []

  override onShow({ cards, worldPosition, height }: GuestTeamData): void {
    const items = cards.map(({ values }) => unpackValues(values)).filter(isKnown)
    const isHero = (typeId: number) => typeId >= CardTypeIdLimit.HeroTypeIdMin && typeId <= CardTypeIdLimit.HeroTypeIdMax
    const hero = items.find((item) => isHero(item[BagItemIdx.type_id]))
    const roles = items.filter((item) => !isHero(item[BagItemIdx.type_id]))
    show(this.heroCard, hero)
    // Goes through the cards, not the roles: with two roles, the last two cards get undefined and
    // are hidden, and a fifth role would find no card.
    this.roleCardList.forEach((card, place) => show(card, roles[place]))
    this.place(this.node.toLocal(worldPosition.x, worldPosition.y), height)
  }

  /** Above the avatar, or below it where there is no room. */
  private place({ x, y }: Point, avatarHeight: number): void {
    const { height } = this.rootNode
    // With a bubble of 224, an avatar of 100 and a visible height of 1280, the limit is y = 366,
    // as 366 + 224 + 50 = 640.
    const isBelow = y + height + avatarHeight / 2 >= visibleSize.height / 2
    // Half of both heights lies between the two middles, so the edges just touch: 162 in that
    // example, up or down.
    this.rootNode.y = y + ((isBelow ? -1 : 1) * (height + avatarHeight)) / 2
    this.arrowTopNode.active = isBelow
    this.arrowBtmNode.active = !isBelow
    // Only the arrows follow the avatar sideways. Their x is measured within the bubble, which
    // fits as long as the bubble itself stays at x = 0.
    this.arrowTopNode.x = this.arrowBtmNode.x = x
  }
}

function show(card: HeroCard | RoleCard, item: Item | undefined): void {
  card.node.active = item !== undefined
  card.init(item)
}
