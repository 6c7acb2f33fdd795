import { RoleAnimaNameDefine } from '../../../common/battle/BattleConst'
import { getRolePrefabPath } from '../../../common/prefabPaths'
import { Animation } from '../../engine/Animation'
import { instantiate } from '../../engine/assets'
import { Node } from '../../engine/Node'
import { hasPicture } from '../../engine/pictures'
import { platform } from '../../engine/platform'
import { Sprite } from '../../engine/visuals'
import { CCHelper } from '../../framework/CCHelper'

/** The figure of a role at one fight level; it appears as soon as it has loaded. */
export class RoleVisual {
  readonly node = new Node('Level')
  private hasOutline = false
  private isGray = false

  constructor(parent: Node, groupId: number, level: number) {
    parent.addChild(this.node)
    CCHelper.LoadPrefab(getRolePrefabPath(groupId, level), (prefab) => {
      if (!this.node.isValid) return
      this.node.addChild(instantiate(prefab))
      this.putOnDisc()
      this.idle()
      this.setOutline(this.hasOutline)
      this.setGray(this.isGray)
    })
  }

  /** The node that the clips move. */
  get pos(): Node | null {
    return this.node.children[0]?.child('Pos') ?? null
  }

  /** Who has no ring yet would be lost on grass and sand. */
  private putOnDisc(): void {
    const disc = `${this.sprite?.frame}/disc`
    if (this.sprite && hasPicture(disc)) this.sprite.frame = disc
  }

  setOutline(isOn: boolean): void {
    this.hasOutline = isOn
    if (this.sprite) this.sprite.outline = isOn
  }

  setGray(isGray: boolean): void {
    this.isGray = isGray
    if (this.sprite) this.sprite.gray = isGray
  }

  private get sprite(): Sprite | null | undefined {
    return this.pos?.child('Rmage')?.get(Sprite)
  }

  /** Not all roles stir at the same moment. */
  private idle(): void {
    CCHelper.PlayAnimation(this.pos, RoleAnimaNameDefine.Idle)
    const state = this.pos?.get(Animation)?.getState(RoleAnimaNameDefine.Idle)
    if (state) state.time = platform.random() * state.duration
  }

  /** False when the figure has not come yet. */
  playAttack(done: () => void): boolean {
    if (!this.pos?.get(Animation)?.getState(RoleAnimaNameDefine.Attack)) return false
    CCHelper.PlayAnimation(this.pos, RoleAnimaNameDefine.Attack, undefined, done)
    return true
  }
}
