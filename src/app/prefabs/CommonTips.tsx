import { Button, TouchBlock } from '../../engine/Button'
import { visibleSize } from '../../engine/view'
import { HoleMask, Label } from '../../engine/visuals'
import { CommonTipsUI } from '../../framework/CommonTipsUI'

export function CommonTips() {
  const screen = new CommonTipsUI()
  return (
    <node name="CommonTipsUI" parts={[screen]}>
      <HoleMask name="mask" w={visibleSize.width} h={visibleSize.height} parts={[new TouchBlock()]} />
      <Label name="title" ref={(label) => (screen.titleTxt = label)} text="提 示" size={40} y={180} />
      <Label name="content" ref={(label) => (screen.contentTxt = label)} w={520} wrap={true} />
      <Button name="btn_sure" x={130} y={-180} w={220} h={90} onClick={() => screen.onClickSure()}>
        <Label ref={(label) => (screen.sureBtnLabel = label)} text="确 定" />
      </Button>
      <Button
        name="btn_cancel"
        ref={(button) => (screen.cancelBtnNode = button.node)}
        x={-130}
        y={-180}
        w={220}
        h={90}
        onClick={() => screen.onClickCancel()}
      >
        <Label ref={(label) => (screen.cancelBtnLabel = label)} text="取 消" />
      </Button>
    </node>
  )
}
