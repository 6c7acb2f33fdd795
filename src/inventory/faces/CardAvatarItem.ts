/*
 * Drives the small card cell: a config derived from an item is stored, then figure, level, ground,
 * stars and element are drawn from it. The figure loads through a FigureSlot, so its placing and
 * tint wait for the prefab, while the level and the visibility of frame and stars are set at once.
 * The stored config is shared by the level, the grey tint and the tap, so it has to be set before
 * they run.
 */
import { RoleProperties } from '../../../common/battle/FighterConst'
import type { Item } from '../../../common/inventory/Bag'
import { CardType, QualityStaticConfig } from '../../../common/inventory/CardConst'
import { CardDBData } from '../../../common/inventory/CardDBData'
import { type CardConfig, configOf, lookOf } from '../../../common/inventory/CardRules'
import { getCardPrefabPath } from '../../../common/prefabPaths'
import type { Button } from '../../engine/Button'
import type { Node } from '../../engine/Node'
import type { Label, Sprite } from '../../engine/visuals'
import { CCHelper } from '../../framework/CCHelper'
import { ListViewItem } from '../../framework/lists/ListViewItem'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIContainerType } from '../../framework/UIContainer'
import { UIEffectHelper } from '../../framework/UIEffectHelper'
import { UIManager } from '../../framework/UIManager'
import { showElement, showStars } from './CardBase'
import { FigureSlot, standStill } from './FigureSlot'

declare module '../../framework/ModuleDefine' {
  // Null is what a tap passes on from a cell that was never given a card.
  interface ScreenData { CardBooksItemInfoUI: CardConfig | null }
}

const rewardLists = [ModuleDefine.RewardUI, ModuleDefine.RewardPopUI, ModuleDefine.RewardPopUI01]

/** The small cell of a card in lists, bags and rewards. A tap tells more about it. */
export class CardAvatarItem extends ListViewItem {
  cardRootNode!: Node
  levelText: Label | null = null
  levelBgNode: Node | null = null
  attackPropIcon!: Sprite
  qualityBg!: Sprite
  qualityFrameNode: Node | null = null
  starNodeList: readonly Node[] = []
  button: Button | null = null
  private config: CardConfig | null = null
  private readonly slot = new FigureSlot()

  /** Shows a type id at a quality and level. */
  init(card: Item): void {
    this.initWithConfig(configOf(card))
  }

  initWithConfig(config: CardConfig | null): void {
    // Without a config the cell keeps what it showed before, the stored config included.
    if (!config) return
    this.config = config
    this.showCard(config)
    this.showCardLevel(config.level)
    this.showCardQuality(config)
    showElement(this.attackPropIcon, config.props.get(RoleProperties.special_attack))
    // When the path is unchanged the slot does not call back, so a cell reused for the same figure
    // gets its new tint here.
    this.setGray()
  }

  getPrefabPath(config: CardConfig): string {
    return getCardPrefabPath(config, lookOf(config))
  }

  showCard(config: CardConfig): void {
    this.slot.show(this.cardRootNode, this.getPrefabPath(config), () => {
      this.setCardNodeProperties(config)
      this.setGray()
    })
  }

  /** A card that the player does not have. */
  private setGray(): void {
    const isGray = this.config?.grayscale ?? false
    UIEffectHelper.SetSpineGray(this.slot.figure, isGray)
    this.qualityBg.gray = this.attackPropIcon.gray = isGray
  }

  /** Each figure has its place in the cell. */
  setCardNodeProperties(config: CardConfig): void {
    const { figure } = this.slot
    // Only roles are placed by their look; other types use entry 1 of their type id.
    const look = config.type === CardType.Role ? lookOf(config) : 1
    const place = CardDBData.getCardAvatarConfig().get(config.type_id)?.get(look)
    if (place) figure?.setPosition(place.position.x, place.position.y)
    // A missing or zero scale leaves the figure at the size it already has.
    if (place?.scale) figure?.setScale(place.scale)
    if (config.type === CardType.Hero) standStill(figure)
  }

  showCardLevel(level: number): void {
    // Only a role shows a level, and its ground needs the text to be there too. The type is read
    // from the stored config, which must already be that of the new card.
    const isShown = this.config?.type === CardType.Role && this.levelText !== null
    if (this.levelText) {
      this.levelText.text = `${level}级`
      this.levelText.node.active = isShown
    }
    if (this.levelBgNode) this.levelBgNode.active = isShown
  }

  /** Where something else is to be read in its place. */
  hideLevel(): void {
    // Call it after initWithConfig, which switches the level of a role back on. RewardItem does so
    // each time it dresses the cell.
    for (const node of [this.levelText?.node, this.levelBgNode]) if (node) node.active = false
  }

  showCardQuality({ quality }: CardConfig): void {
    const look = QualityStaticConfig[quality]
    // An unknown quality leaves the ground, frame and stars of the previous card.
    if (!look) return
    CCHelper.LoadSpriteFrame(this.qualityBg, look.avatarImgPath)
    if (this.qualityFrameNode) this.qualityFrameNode.active = look.isShowRoleQualityFrame
    showStars(this.starNodeList, look.qualityStarNum)
  }

  setButtonActive(isActive: boolean): void {
    if (this.button) this.button.enabled = isActive
  }

  onClickItem(): void {
    // A card of an open reward list is shown above that list.
    const isReward = rewardLists.some((entry) => UIManager.getScreen(entry))
    UIManager.open(ModuleDefine.CardBooksItemInfoUI, isReward ? UIContainerType.topPopUIType : UIContainerType.popUIType, this.config)
  }
}
