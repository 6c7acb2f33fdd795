/*
 * Builds the small framed notice for CenterTipsUI; the ref hands the label to the screen, which
 * can then change the words without searching the tree.
 */
import { part } from '../../engine/jsxRuntime'
import { Layout } from '../../engine/Layout'
import { Sprite } from '../../engine/visuals'
import { CenterTipsUI } from '../../framework/CenterTipsUI'
import { Text } from '../../ui'

export function CenterTips() {
  const screen = new CenterTipsUI()
  return (
    <node name="CenterTipsUI" parts={[screen]}>
      <Layout h={76} padLeft={44} padRight={44} parts={[part(Sprite, { frame: 'ui/tip' })]}>
        <Text name="tips" look="gold" ref={(label) => (screen.tips = label)} />
      </Layout>
    </node>
  )
}
