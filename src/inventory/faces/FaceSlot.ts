import type { Item } from '../../../common/inventory/Bag'
import { CardType, HeroCardPrefabPath, RoleCardPrefabPath } from '../../../common/inventory/CardConst'
import { type CardConfig, configOfCard } from '../../../common/inventory/CardRules'
import { instantiate } from '../../engine/assets'
import type { Node } from '../../engine/Node'
import { CCHelper } from '../../framework/CCHelper'
import { CardBase } from './CardBase'

/** Heroes' faces are larger. */
const HERO_SCALE = 0.8

/** Shows the large face of a card below a node, a role's or a hero's. */
export class FaceSlot {
  private face: CardBase | null = null
  private config: CardConfig | null = null
  /** Which of them is there or on its way. */
  private path = ''

  show(root: Node, config: CardConfig): void {
    this.config = config
    const isHero = config.type === CardType.Hero
    const path = isHero ? HeroCardPrefabPath : RoleCardPrefabPath
    if (path === this.path) {
      this.face?.initWithConfig(config)
      return
    }
    this.path = path
    this.face?.node.destroy()
    this.face = null
    CCHelper.LoadPrefab(path, (prefab) => {
      if (!root.isValid || this.face || path !== this.path) return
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
