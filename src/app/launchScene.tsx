/*
 * Builds the lasting node tree: the app with its managers on one side, the canvas with its screen
 * layers and the guide overlay on the other. It only returns the tree; launchLogin makes it the
 * root.
 */
import { part } from '../engine/jsxRuntime'
import type { Node } from '../engine/Node'
import { fillView } from '../engine/view'
import { AudioManager } from '../framework/AudioManager'
import { GuideManager } from '../framework/GuideManager'
import { Timer } from '../framework/Timer'
import { TopTouchEffect } from '../framework/TopTouchEffect'
import { UIContainer } from '../framework/UIContainer'
import { GuideOverlay } from './guideOverlay'
import { LMainApp } from './LMainApp'

/**
 * All optional: launchLogin sets isGuide to false unless told otherwise, and passes on the others
 * only if they are given.
 */
export type LaunchFlags = Partial<Pick<LMainApp, 'isTestEnv' | 'isUseSDK' | 'isGuide'>>

/** The nodes that live for the whole run; every screen opens below "UIRoot". */
export function launchScene(flags: LaunchFlags): Node {
  // Made before the tree because the refs below write into it: each layer's node is stored here,
  // and the container itself sits on their parent.
  const layers = new UIContainer()
  // One object for two places: it is a component of the Manager node, and GuideOverlay is handed
  // the same one.
  const guide = new GuideManager()
  return (
    <node>
      <node name="MainApp" parts={[part(LMainApp, flags), new Timer()]}>
        <node name="Manager" parts={[new AudioManager(), guide]} />
        <node name="GameCommon" />
      </node>
      <node name="GameRoot">
        <node name="Canvas" ref={fillView} parts={[new TopTouchEffect()]}>
          <node name="UIRoot" parts={[layers]}>
            <node name="SceneRoot" ref={(node) => (layers.sceenNode = node)} />
            <node name="HudRoot" ref={(node) => (layers.hudUINode = node)} />
            <node name="PopRoot" ref={(node) => (layers.popUINode = node)} />
            <node name="TopRoot" ref={(node) => (layers.topPopUINode = node)} />
            <node name="TopGuildRoot" ref={(node) => (layers.TopGuildNode = node)} />
          </node>
        </node>
        <GuideOverlay guide={guide} />
      </node>
    </node>
  )
}
