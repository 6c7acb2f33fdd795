/*
 * Builds the node trees of a board cell and of a speech bubble. In both, the part is made before
 * the tree, and the refs then put the finished nodes into its fields, so it needs no search by
 * name. The cell's part also receives Speech as the prefab for its talk bubbles.
 */
import { BattleConfig } from '../../../common/battle/BattleConst'
import { part } from '../../engine/jsxRuntime'
import { Sprite } from '../../engine/visuals'
import { Text } from '../../ui'
import { blowUpEffect, levelUpEffect, longPressEffect } from './boardEffects'
import { RoleGridView } from './RoleGridView'
import { TalkBubble } from './TalkBubble'

const { BATTLE_GRID_SIZE: SIZE } = BattleConfig

/** A cell of the board, empty at first. */
export function Cell() {
  const view = part(RoleGridView, {
    upgradeAnimaPrefab: levelUpEffect,
    longPressEffectPrefab: longPressEffect,
    blowUpEffectPrefab: blowUpEffect,
    talkPrefab: Speech,
  })
  // Later siblings lie over earlier ones: effects start behind the role and the shade in front of
  // it, until showMask moves the shade to another index.
  return (
    <node name="Cell" w={SIZE} h={SIZE} parts={[view]}>
      <node name="AnimaRootNode" ref={(node) => (view.animaRootNode = node)} />
      <node name="RoleRootNode" ref={(node) => (view.roleRootNode = node)}>
        <node name="Levels" ref={(node) => (view.levelRootNode = node)} />
      </node>
      <node name="MaskRootNode" active={false} ref={(node) => (view.maskRootNode = node)}>
        <Sprite frame="effect/cell_shade" opacity={70} />
      </node>
    </node>
  )
}

/** What a fighter says; the tip of the bubble points at it. */
export function Speech() {
  const bubble = new TalkBubble()
  return (
    <node name="Speech" parts={[bubble]}>
      <node y={30} ref={(node) => (bubble.art = node)}>
        <Sprite frame="ui/bubble" ref={({ node }) => (bubble.paper = node)}>
          <Text name="text_talk" text="" ref={(label) => (bubble.label = label)} />
        </Sprite>
        <Sprite frame="ui/bubble_tail" y={10} />
      </node>
    </node>
  )
}
