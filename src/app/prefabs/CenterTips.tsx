import { Label } from '../../engine/visuals'
import { CenterTipsUI } from '../../framework/CenterTipsUI'

export function CenterTips() {
  const screen = new CenterTipsUI()
  return (
    <node name="CenterTipsUI" parts={[screen]}>
      <Label name="tips" ref={(label) => (screen.tips = label)} size={32} outline={4} />
    </node>
  )
}
