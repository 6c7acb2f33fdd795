/*
 * Shows one hero large with his element, name and numbers, and keeps the row of all heroes in step
 * with him. The index of the selected hero is the shared state: a switch stores it, marks the row
 * and redraws the hero from it. Figures are loaded once per hero group and afterwards only shown
 * or hidden. Call init before the other methods, as the list is empty until then.
 */
import { HeroAnimaNameDefine } from '../../../common/battle/BattleConst'
import { RoleProperties } from '../../../common/battle/FighterConst'
import type { HeroTypeRow } from '../../../common/inventory/HeroTypeConfig'
import { getHeroPrefabPath } from '../../../common/prefabPaths'
import { instantiate } from '../../engine/assets'
import { Component } from '../../engine/Component'
import { Figure } from '../../engine/Figure'
import type { Node } from '../../engine/Node'
import type { Label, Sprite } from '../../engine/visuals'
import { CCHelper } from '../../framework/CCHelper'
import type { CustomLayout } from '../../framework/lists/CustomLayout'
import { BagData } from '../../inventory/BagData'
import { CardData } from '../../inventory/CardData'
import { CardNetMsg } from '../../inventory/CardNetMsg'
import { showElement } from '../../inventory/faces/CardBase'
import { HeroDevelopData } from './HeroDevelopData'

const FIGURE_SCALE = 2.8

/** The hero that the player looks at, and the row of all heroes. */
export class HeroInfoView extends Component {
  attackPropIcon!: Sprite
  nameLabel!: Label
  heroShowingRootNode!: Node
  /** Tells that he is the one who fights; else the button stands there. */
  fightingTipsNode!: Node
  toFightingNode!: Node
  attackLabel!: Label
  attackSpeedLabel!: Label
  heroListLayout!: CustomLayout<HeroTypeRow>
  private _heroConfigList: readonly HeroTypeRow[] = []
  /** Figures by hero group; nothing while one is loading. */
  private readonly _heroNodeMap = new Map<number, Node | null>()
  /**
   * An index into _heroConfigList. The row is filled from the same list, so the index a tapped
   * cell sends can be used here unchanged.
   */
  private _selectingIndex = 0

  init(): void {
    this._heroConfigList = CardData.GetInstance().getHeroConfigList()
    this.showList()
    const fighting = this._heroConfigList.findIndex((hero) => hero.type_id === CardData.GetInstance().getFightingHeroTypeId())
    // Opens on the fighting hero, or on the last one looked at if he is not in the list. The
    // switch is forced because the index may be unchanged: on the first opening both can be 0, and
    // without force nothing would be drawn.
    this.onSwitchHero(fighting < 0 ? this._selectingIndex : fighting, true)
  }

  showList(): void {
    this.heroListLayout.setDataList(this._heroConfigList)
    // The mark is set again after the data, so a refilled row still shows the selected hero.
    this.heroListLayout.setSelectIndex(this._selectingIndex)
  }

  onSwitchHero(index: number, isForced = false): void {
    if (index === this._selectingIndex && !isForced) return
    this._selectingIndex = index
    this.heroListLayout.setSelectIndex(index)
    this.showHeroInfo()
  }

  showHeroInfo(): void {
    const hero = this._heroConfigList[this._selectingIndex]
    const config = hero && HeroDevelopData.GetInstance().getHeroConfigByTypeId(hero.type_id)
    // With an empty list or no config, what was drawn before stays.
    if (!hero || !config) return
    this.showFigure(hero.group_id)
    showElement(this.attackPropIcon, config.props.get(RoleProperties.special_attack))
    this.nameLabel.text = config.name
    this.attackLabel.text = String(config.props.get(RoleProperties.attack) ?? 0)
    this.attackSpeedLabel.text = String(config.props.get(RoleProperties.attack_speed) ?? 0)
    // Compared by group, not by type, so any type of the fighting group counts as fighting. Just
    // one of the pill and the button is then visible, as they share a place.
    const isFighting = hero.group_id === CardData.GetInstance().getFightingHeroGroupId()
    this.fightingTipsNode.active = isFighting
    this.toFightingNode.active = !isFighting
  }

  private showFigure(group: number): void {
    // Three states: undefined means never asked for, null means still loading, and a node is ready
    // to show.
    const known = this._heroNodeMap.get(group)
    this._heroNodeMap.forEach((figure, other) => { if (figure) figure.active = other === group })
    known?.getBelow(Figure)?.play(HeroAnimaNameDefine.Stand, true)
    // A group that is loading stops here too, so quick taps back and forth don't load or add the
    // same figure twice.
    if (known !== undefined) return
    this._heroNodeMap.set(group, null)
    CCHelper.LoadPrefab(getHeroPrefabPath(group), (prefab) => {
      // The answer may come after this view is gone; there is then no root to add the figure to.
      if (!this.isValid) return
      const figure = instantiate(prefab)
      figure.setScale(FIGURE_SCALE)
      this.heroShowingRootNode.addChild(figure)
      this._heroNodeMap.set(group, figure)
      // The player may have moved on during loading. If he tapped group 2 and then group 3, the
      // figure of 2 arrives hidden and waits in the map.
      figure.active = this._heroConfigList[this._selectingIndex]?.group_id === group
      figure.getBelow(Figure)?.play(HeroAnimaNameDefine.Stand, true)
    })
  }

  /** The roles stay as they are; the mark changes with the server's answer. */
  onClickToFighting(): void {
    const hero = this._heroConfigList[this._selectingIndex]
    if (!hero) return
    // The first place of the formation belongs to the hero, so it is dropped and the rest kept:
    // [7, 21, 22] with hero item 9 is sent as [9, 21, 22].
    const [, ...roles] = CardData.GetInstance().getWantedFightCardList()
    CardNetMsg.GetInstance().sendSetFormationCard([BagData.GetInstance().getHeroItemId(hero.type_id), ...roles])
  }
}
