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
  private _animationNode: Node | null = null

  override onLoad(): void {
    this.loadPrefab()
  }

  init({ prefabName = '', scale, isPlay, isGray, heroAnimaEnum }: AvatarConfig): void {
    if (prefabName && prefabName !== this.prefabName) this.removeAvatar()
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
    for (const child of [...this.node.children]) if (child.name !== name) child.destroy()
    if (this.adoptAvatar()) {
      this.updateInfo()
      return
    }
    CCHelper.LoadPrefab(figureFolder + name, (prefab) => {
      if (!this.node.isValid || name !== this.prefabName || this.adoptAvatar()) return
      this._animationNode = instantiate(prefab)
      this._animationNode.name = name
      this.node.addChild(this._animationNode)
      this.updateInfo()
    })
  }

  updateInfo(): void {
    const avatar = this._animationNode
    if (!avatar) return
    avatar.setPosition(0, 0)
    avatar.setScale(this.scale.x, this.scale.y)
    const figure = avatar.getBelow(Figure)
    if (figure) figure.paused = false
    this.playAnimation()
    if (!this.isPlay) this.freeze()
    UIEffectHelper.SetSpineGray(avatar, this._isGray)
  }

  playAnimation(): void {
    const clip = HeroAimationName[this.heroAnimaEnum]
    const figure = this._animationNode?.getBelow(Figure)
    // What plays already goes on.
    if (clip && figure?.playing !== clip) figure?.play(clip, true)
  }

  stopAnimation(): void {
    this.isPlay = false
    this.playAnimation()
    this.freeze()
  }

  private freeze(): void {
    const figure = this._animationNode?.getBelow(Figure)
    if (!figure) return
    figure.reset()
    figure.paused = true
  }

  /** Takes the figure that already stands below the node. */
  private adoptAvatar(): boolean {
    const known = this.node.child(this.prefabName)
    if (known) this._animationNode = known
    return known !== null
  }

  private removeAvatar(): void {
    this._animationNode?.destroy()
    this._animationNode = null
  }
}
