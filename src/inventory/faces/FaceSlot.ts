import { instantiate } from '../../engine/assets'
import type { Node } from '../../engine/Node'
import { CCHelper } from '../../framework/CCHelper'
import type { Item } from '../Bag'
import { CardType, HeroCardPrefabPath, RoleCardPrefabPath } from '../CardConst'
import { type CardConfig, configOfCard } from '../CardRules'
import { CardBase } from './CardBase'

/** Heroes' faces are larger. */
const HERO_SCALE = 0.8

/** Shows the large face of a card below a node, a role's or a hero's for the node's whole life. */
export class FaceSlot {
  private face: CardBase | null = null
  private config: CardConfig | null = null

  show(root: Node, config: CardConfig): void {
    const isLoading = this.config !== null
    this.config = config
    if (this.face) this.face.initWithConfig(config)
    if (isLoading) return
    const isHero = config.type === CardType.Hero
    CCHelper.LoadPrefab(isHero ? HeroCardPrefabPath : RoleCardPrefabPath, (prefab) => {
      if (!root.isValid) return
      const node = instantiate(prefab)
      node.scale = isHero ? HERO_SCALE : 1
      root.addChild(node)
      this.face = node.get(CardBase)
      this.face?.initWithConfig(this.config)
    })
  }

  showCard(root: Node, card: Item): void {
    const config = configOfCard(card)
    if (config) this.show(root, config)
  }

  /** The figure is happy. */
  cheer(): void {
    this.face?.cheer()
  }
}
