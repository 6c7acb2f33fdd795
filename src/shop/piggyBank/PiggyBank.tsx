/*
 * Builds the piggy bank's popup: a breathing pig above a panel, a heap of gems that rises from
 * behind that panel, and a bar with its price button. PiggyBankUI holds the logic; refs give it
 * the nodes that it moves and the labels that it fills, while the countdown's end and the click on
 * the button come back to it as calls. The idle clip runs apart from that and finds its nodes by
 * name, so a renamed pig, gem or spark needs the same change in the tracks.
 */
import { ItemTypeId } from '../../../common/inventory/ItemConst'
import { Animation, type Clip } from '../../engine/Animation'
import { part } from '../../engine/jsxRuntime'
import { Sprite } from '../../engine/visuals'
import { GameUtils } from '../../framework/GameUtils'
import { ItemGlobal } from '../../inventory/ItemGlobal'
import { Bar, Popup, PriceButton, Text, TimeLeft } from '../../ui'
import { BAR_WIDTH, GEMS_HEIGHT, PiggyBankUI } from './PiggyBankUI'

/**
 * The popup and the front sprite share this size, so that the cover fits the panel exactly. Half
 * the height, 210, is the panel's upper edge, from which the rest is placed: the pig at 210 + 290
 * = 500, the slot of the heap at 210 + 120 - 62 = 268.
 */
const PANEL = { w: 640, h: 420 }
/** The middle of the pig above the panel's. */
const PIG = PANEL.h / 2 + 290
/** Places and sizes of what glitters around it. */
const sparks = [[-270, 200, 50], [266, 220, 42], [-120, 300, 28], [130, 340, 32], [-300, -10, 32], [300, -30, 38]] as const

/** One value after the other, from the start of the clip to its end. */
const beats = (valueAt: (beat: number) => number) => [0, 1, 2, 3, 4, 5, 6].map((beat) => [beat * 0.8, valueAt(beat), 'smooth'] as const)

/** The pig breathes, a diamond hops over its slot, and one spark after another lights up. */
const idle: Clip = {
  name: 'idle',
  duration: 4.8,
  wrap: 'loop',
  tracks: [
    { node: 'pig', field: 'scaleY', keys: beats((beat) => (beat % 2 ? 1.03 : 1)) },
    { node: 'gem', field: 'y', keys: beats((beat) => (beat % 2 ? 290 : 258)) },
    ...sparks.map((_, index) => ({ node: `spark${index}`, field: 'opacity' as const, keys: beats((beat) => (beat % 6 === index ? 255 : 70)) })),
  ],
}

export function PiggyBankScreen() {
  // Comes before the tree, since the refs and callbacks below write to it and call it.
  const screen = new PiggyBankUI()
  // The order of the children matters, as later ones cover earlier ones: night, pig, heap, front
  // panel, then bar and texts. An empty bank has its heap 240 below the slot, at 268 - 240 = 28,
  // behind the front; a full one has it at 268, above the edge.
  return (
    <Popup name="PiggyBankUI" screen={screen} y={-340} {...PANEL}>
      <Sprite name="night" frame="ui/white" color={0x4a2350} opacity={248} w={3000} h={4000} />
      <node name="bank" y={PIG} parts={[part(Animation, { defaultClip: idle, playOnLoad: true })]}>
        <Sprite frame="offer/glow" w={1100} h={1100} />
        <Sprite frame="ui/rays" w={1300} h={1300} opacity={110} />
        <Sprite name="pig" frame="offer/piggy" />
        <Sprite name="gem" frame={ItemGlobal.GetItemIcon(ItemTypeId.DIAMOND) ?? ''} y={258} w={120} h={120} />
        {sparks.map(([x, y, size], index) => <Sprite name={`spark${index}`} frame="ui/spark" x={x} y={y} w={size} h={size} />)}
        <Sprite name="ribbon" frame="ui/ribbon" y={478} w={380} h={90}>
          <Text name="title" look="title" text="存钱罐" y={5} />
        </Sprite>
        <Text look="gold" text="每打一场战斗，小猪就攒下一些钻石" y={396} />
      </node>
      <node y={PANEL.h / 2 + GEMS_HEIGHT / 2 - 62}>
        <Sprite name="gems" frame="offer/gems" ref={(gems) => (screen.gems = gems.node)} />
      </node>
      {/* The panel again, before the heap that rises behind it. */}
      <Sprite name="front" frame="ui/panel" {...PANEL} />
      <Text look="heading" text="0" x={-BAR_WIDTH / 2 - 40} y={60} />
      <Bar name="bank_bar" color="gold" y={60} w={BAR_WIDTH} h={44} ref={(bar) => (screen.progressBar = bar)} />
      <Text name="max" look="heading" x={BAR_WIDTH / 2 + 54} y={60} ref={(label) => (screen.maxTxt = label)} />
      <node name="tip" y={86} ref={(node) => (screen.tipNode = node)}>
        <Sprite frame="ui/bubble" w={108} h={60} y={42}>
          <Text name="progress" look="heading" shrink w={96} h={40} ref={(label) => (screen.progressTxt = label)} />
        </Sprite>
        <Sprite frame="ui/bubble_tail" y={6} />
      </node>
      <TimeLeft y={-18} format={(seconds) => (seconds > 0 ? `进度条重置倒计时：${GameUtils.FormatLeftTimeToHMS(seconds)}` : '')} onEnd={() => screen.onTimeEnd()} ref={(time) => (screen.leftTimeTxt = time)} />
      <PriceButton name="btn_buy" y={-112} w={340} h={104} ref={(button) => (screen.btnBuy = button)} labelRef={(label) => (screen.priceTxt = label)} onClick={() => screen.onClickBuy()} />
    </Popup>
  )
}
