/*
 * Registers the prefabs of effects and damage numbers, and fills the hooks through which screens
 * and fights ask for effects, shadows and figures. The callers know only the hooks, not
 * EffectManager or the loading of prefabs.
 */
import { BattleConfig } from '../../common/battle/BattleConst'
import { looks } from '../battle/looks'
import { DamageNumber } from '../effects/DamageNumber'
import { DamageEffectPrefabPath } from '../effects/DamageTxt'
import { EffectManager } from '../effects/EffectManager'
import { findEffect } from '../effects/findEffect'
import { addPrefabFamily, addPrefabs, instantiate } from '../engine/assets'
import { part } from '../engine/jsxRuntime'
import { Node } from '../engine/Node'
import { pictureSize } from '../engine/pictures'
import { Sprite } from '../engine/visuals'
import { CCHelper } from '../framework/CCHelper'
import { services } from '../framework/services'

/** Lets screens and fights be seen: their effects, and the figures of fighters. */
export function connectEffects(): void {
  addPrefabFamily(BattleConfig.EFFECT_ROOT_PATH, findEffect)
  addPrefabs({ [DamageEffectPrefabPath]: DamageNumber })
  services.showEffect = (effectId, parent, position) => void EffectManager.ins.createEffect(effectId, parent, position)
  looks.createEffect = (effectId, parent, position) => {
    // There may be no effect; the caller then gets that empty result instead of a node.
    const thing = EffectManager.ins.createEffect(effectId, parent, position)
    return thing && { node: thing.node, recover: thing.ending }
  }
  looks.addShadow = (parent, path) => {
    // A picture of unknown size gets no shadow, as everything below is measured by it.
    const body = pictureSize(path)
    if (!body) return
    // The shown width goes before the full one. A width of 100 gives a shadow of 100 by 30; under
    // a picture 200 high it lies at y -96, 4 above the lower edge.
    const { shownWidth: width = body.width } = body
    const shadow = new Node('shadow')
    shadow.setSize(width, width * 0.3)
    shadow.y = 4 - body.height / 2
    shadow.add(part(Sprite, { frame: 'ui/shadow' }))
    // First among the children, so that it is drawn behind the body.
    parent.insertChild(shadow, 0)
  }
  looks.addFigure = (parent, path, done) => {
    if (!path) return
    CCHelper.LoadPrefab(path, (prefab) => {
      // The fighter may be gone by the time the prefab is loaded; then no figure is made and done
      // is not called.
      if (!parent.isValid) return
      const figure = instantiate(prefab)
      parent.addChild(figure)
      done?.(figure)
    })
  }
}
