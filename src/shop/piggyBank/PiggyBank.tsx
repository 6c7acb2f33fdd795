import { ItemTypeId } from '../../../common/inventory/ItemConst'
import { Animation, type Clip } from '../../engine/Animation'
import { part } from '../../engine/jsxRuntime'
import { Mask, Sprite } from '../../engine/visuals'
import { GameUtils } from '../../framework/GameUtils'
import { ItemGlobal } from '../../inventory/ItemGlobal'
import { Bar, Popup, PriceButton, Text, TimeLeft } from '../../ui'
import { BAR_WIDTH, GEMS_HEIGHT, PiggyBankUI } from './PiggyBankUI'

const PANEL = { w: 640, h: 420 }
/** The middle of the pig above the panel's. */
const PIG = PANEL.h / 2 + 290

/** The pig breathes, and a diamond hops over its slot. */
const idle: Clip = {
  name: 'idle',
  duration: 1.6,
  wrap: 'loop',
  tracks: [
    { node: 'pig', field: 'scaleY', keys: [[0, 1, 'smooth'], [0.8, 1.03, 'smooth'], [1.6, 1]] },
    { node: 'gem', field: 'y', keys: [[0, 262, 'smooth'], [0.8, 288, 'smooth'], [1.6, 262]] },
  ],
}

export function PiggyBankScreen() {
  const screen = new PiggyBankUI()
  return (
    <Popup name="PiggyBankUI" screen={screen} y={-270} {...PANEL}>
      <node name="bank" y={PIG} parts={[part(Animation, { defaultClip: idle })]}>
        <Sprite frame="offer/glow" w={900} h={900} />
        <Sprite frame="ui/rays" w={860} h={860} opacity={110} />
        <Sprite name="pig" frame="offer/piggy" />
        <Sprite name="gem" frame={ItemGlobal.GetItemIcon(ItemTypeId.DIAMOND) ?? ''} y={262} w={120} h={120} />
      </node>
      <node y={PANEL.h / 2 + GEMS_HEIGHT / 2 - 12} w={640} h={GEMS_HEIGHT} parts={[new Mask()]}>
        <Sprite name="gems" frame="offer/gems" ref={(gems) => (screen.gems = gems.node)} />
      </node>
      <Text look="heading" text="0" x={-BAR_WIDTH / 2 - 40} y={60} />
      <Bar name="bank_bar" color="gold" y={60} w={BAR_WIDTH} h={44} ref={(bar) => (screen.progressBar = bar)} />
      <Text name="max" look="heading" x={BAR_WIDTH / 2 + 54} y={60} ref={(label) => (screen.maxTxt = label)} />
      <node name="tip" y={86} ref={(node) => (screen.tipNode = node)}>
        <Sprite frame="ui/bubble" w={108} h={60} y={42}>
          <Text name="progress" look="heading" shrink w={96} h={40} ref={(label) => (screen.progressTxt = label)} />
        </Sprite>
        <Sprite frame="ui/bubble_tail" y={6} />
      </node>
      <TimeLeft y={-18} format={(seconds) => (seconds > 0 ? `进度条重置倒计时：${GameUtils.FormatLeftTimeToHMS(seconds)}` : '每打一场战斗，小猪就攒下一些钻石')} onEnd={() => screen.onTimeEnd()} ref={(time) => (screen.leftTimeTxt = time)} />
      <PriceButton name="btn_buy" y={-112} w={340} h={104} ref={(button) => (screen.btnBuy = button)} labelRef={(label) => (screen.priceTxt = label)} onClick={() => screen.onClickBuy()} />
    </Popup>
  )
}
