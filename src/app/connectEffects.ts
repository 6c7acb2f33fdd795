import { looks } from '../battle/looks'
import { addPrefabFamily, addPrefabs, instantiate } from '../engine/assets'
import { findEffect } from '../framework/effects/art/findEffect'
import { DamageNumber, damageNumberPath } from '../framework/effects/DamageNumber'
import { EffectManager, effectFolder } from '../framework/effects/EffectManager'
import { CCHelper } from '../framework/CCHelper'
import { services } from '../framework/services'

/** Lets screens and fights be seen: their effects, and the figures of fighters. */
export function connectEffects(): void {
  addPrefabFamily(effectFolder, findEffect)
  addPrefabs({ [damageNumberPath]: DamageNumber })
  services.showEffect = (effectId, parent, position) => void EffectManager.ins.createEffect(effectId, parent, position)
  looks.createEffect = (effectId, parent, position) => EffectManager.ins.createEffect(effectId, parent, position)
  looks.addFigure = (parent, path, done) => {
    if (!path) return
    CCHelper.LoadPrefab(path, (prefab) => {
      if (!parent.isValid) return
      const figure = instantiate(prefab)
      parent.addChild(figure)
      done?.(figure)
    })
  }
}
