/*
 * A figure is found below the node by its name: `loadPrefab` removes the other children, then
 * loads the prefab only if no child bears that name. Either way ends in `updateInfo`, which
 * applies the stored settings to the figure. `onLoad` and `init` may come in any order, since both
 * start the same load and an empty name does nothing.
 */
import { HeroAimationName, HeroAnimationEnum } from '../../common/battle/BattleConst'
import { figureFolder } from '../../common/figureFolder'
import { instantiate } from '../engine/assets'
import { Component } from '../engine/Component'
import { Figure } from '../engine/Figure'
import type { Node, Point } from '../engine/Node'
import { CCHelper } from './CCHelper'
import { UIEffectHelper } from './UIEffectHelper'

export interface AvatarConfig {
  prefabName?: string
  scale?: Point
  isPlay?: boolean
  isGray?: boolean
  heroAnimaEnum?: HeroAnimationEnum
}

/** Shows one fighter's figure below its node: moving or still, in colour or grey. */
export class LoadHeroPrefab extends Component {
  scale: Point = { x: 1, y: 1 }
  /** File name of the figure, which is also the name of its root node. */
  prefabName = ''
  isPlay = false
  heroAnimaEnum: HeroAnimationEnum = HeroAnimationEnum.None
  private _isGray = false

  /** The figure that stands below the node, once it has loaded. */
  private get _animationNode(): Node | null {
    return this.node.child(this.prefabName)
  }

  private get _heroSkeleton(): Figure | null {
    return this._animationNode?.getBelow(Figure) ?? null
  }

  override onLoad(): void {
    this.loadPrefab()
  }

  init({ prefabName, scale, isPlay, isGray, heroAnimaEnum }: AvatarConfig): void {
    // An empty name keeps the former one, while `isPlay` and `isGray` go through `??`, so that an
    // explicit false takes effect.
    this.prefabName = prefabName || this.prefabName
    this.scale = scale ?? this.scale
    this.isPlay = isPlay ?? this.isPlay
    this._isGray = isGray ?? this._isGray
    this.heroAnimaEnum = heroAnimaEnum || this.heroAnimaEnum
    this.loadPrefab()
  }

  loadPrefab(): void {
    const name = this.prefabName
    if (!name) return
    // Walks over a copy, so that destroying children cannot disturb the loop.
    for (const child of [...this.node.children]) if (child.name !== name) child.destroy()
    if (this._animationNode) {
      this.updateInfo()
      return
    }
    CCHelper.LoadPrefab(figureFolder + name, (prefab) => {
      // By now the node may be gone, another name wanted, or the same figure put here by an
      // earlier load; without the last check two would stand here.
      if (!this.node.isValid || name !== this.prefabName || this._animationNode) return
      const avatar = instantiate(prefab)
      avatar.name = name
      this.node.addChild(avatar)
      this.updateInfo()
    })
  }

  updateInfo(): void {
    const avatar = this._animationNode
    if (!avatar) return
    avatar.setPosition(0, 0)
    avatar.setScale(this.scale.x, this.scale.y)
    const figure = this._heroSkeleton
    // An earlier `freeze` may have left it paused.
    if (figure) figure.paused = false
    this.playAnimation()
    if (!this.isPlay) this.freeze()
    UIEffectHelper.SetSpineGray(avatar, this._isGray)
  }

  playAnimation(): void {
    const clip = HeroAimationName[this.heroAnimaEnum]
    const figure = this._heroSkeleton
    // What plays already goes on.
    if (clip && figure?.playing !== clip) figure?.play(clip, true)
  }

  stopAnimation(): void {
    // Kept for a figure still loading: `updateInfo` will freeze it on arrival.
    this.isPlay = false
    this.playAnimation()
    this.freeze()
  }

  private freeze(): void {
    const figure = this._heroSkeleton
    if (!figure) return
    figure.reset()
    figure.paused = true
  }
}
