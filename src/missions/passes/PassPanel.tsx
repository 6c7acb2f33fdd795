/*
 * Builds the node tree of one pass and ties it to its PassPortView. The ref callbacks write
 * labels, bars and buttons into the view while the tree is made, and taps go back to the view's
 * methods. The list makes its rows with Level, which joins two Sides to one PassPortListItem in
 * the same manner. The frames and texts set here are partly just a start, since view and items
 * replace them once they have data.
 */
import { HeroAnimationEnum } from '../../../common/battle/BattleConst'
import { Animation, type Clip } from '../../engine/Animation'
import { TouchBlock } from '../../engine/Button'
import { part, type Place } from '../../engine/jsxRuntime'
import { ScrollView } from '../../engine/ScrollView'
import { Mask, Sprite } from '../../engine/visuals'
import { ListViewAlignmentType } from '../../framework/lists/ListView'
import { LoadHeroPrefab } from '../../framework/LoadHeroPrefab'
import { RewardCell } from '../../inventory/rewards/RewardCells'
import { priceOf } from '../../shop/priceOf'
import { Bar, inDays, PrimaryButton, RedDot, SecondaryButton, SoundButton, Text, TimeLeft } from '../../ui'
import { ActiveBoxView } from '../rows/ActiveBoxView'
import type { PassData } from './PassData'
import { PassPortListItem, type PassSide } from './PassPortListItem'
import { PassPortListView } from './PassPortListView'
import { OFFER, PassPortView } from './PassPortView'

/**
 * The height is also the length of the turned track bar. PassPortListView divides by that length
 * to find how far the bar is filled, so list and bar must stay equally long: a point 213 below the
 * middle gives 213 / 852 + 0.5 = 0.75.
 */
const LIST = { w: 680, h: 852 }
const ROW = 150
/**
 * Distance of each half from the middle, used for the heads too, so that they stand over their
 * columns. Halves 276 wide reach from 48 to 324 on either side, which leaves 96 for the step mark
 * and stays within the list's 680.
 */
const SIDE = 186
/** Height in which the end of the list fades; it can still be touched there. */
const FADE = 44
const timeLeft = (seconds: number) => `剩余时间：${inDays(seconds)}`

/** Light that runs over the offer, now and then. */
const sweep: Clip = { name: 'sweep', duration: 3.5, wrap: 'loop', tracks: [{ field: 'x', keys: [[0, -400], [0.8, 400]] }] }
/**
 * The scale is 0 at the first and the last key, so the jump of the angle from 90 back to 0 is not
 * seen when the loop starts again.
 */
const twinkle: Clip = {
  name: 'twinkle',
  duration: 2.4,
  wrap: 'loop',
  tracks: [{ field: 'scale', keys: [[0, 0, 'smooth'], [0.5, 1, 'smooth'], [1, 0]] }, { field: 'angle', keys: [[0, 0], [1, 90]] }],
}

export function PassPanel({ data, ref }: { data: PassData; ref: (view: PassPortView) => void }) {
  const view = part(PassPortView, { data })
  // The caller gets the view before its fields are filled, so it may only store it here.
  ref(view)
  // Made ahead of the tree, because the track's ref writes into it and the scroll view takes it as
  // a part.
  view.listView = part(PassPortListView, { type: ListViewAlignmentType.Vertical, width: LIST.w, height: ROW, paddingTop: 8, itemPrefab: Level })
  return (
    <node name="pass" parts={[view]}>
      <node x={-240} y={476} scale={2.3}>
        <LoadHeroPrefab prefabName={data.hero} isPlay heroAnimaEnum={HeroAnimationEnum.Idle} />
      </node>
      <Sprite frame="ui/ribbon" x={112} y={652} w={430} h={100}>
        <Text look="title" y={6} ref={(label) => (view.titleTxt = label)} />
      </Sprite>
      <Text look="label" x={112} y={580} ref={(label) => (view.descTxt = label)} />
      <TimeLeft look="gold" x={112} y={542} scale={0.85} format={timeLeft} ref={(time) => (view.leftTimeTxt = time)} />
      <Sprite name="points" frame="ui/panel" x={116} y={458} w={456} h={118}>
        <ActiveBoxView x={-164} y={8} w={100} data={data} ref={(box) => (view.box = box)} />
        <Bar x={-10} w={180} h={38} color="orange" ref={(bar) => (view.boxProgressBar = bar)} labelRef={(label) => (view.boxProgressTxt = label)} />
        <SecondaryButton name="btn_box" x={150} w={128} h={84} ref={(button) => (view.btnBox = button)} labelRef={(label) => (view.btnBoxTxt = label)} onClick={() => view.onClickGetBox()} />
      </Sprite>
      <Sprite name="panel" frame="ui/panel" y={-104} w={716} h={990}>
        <Head frame="pass/head_free" text="免费通行证" x={-SIDE} />
        <Head frame="pass/head_gold" text="黄金通行证" x={SIDE} />
        <node y={-38}>
          <Bar name="track" angle={-90} w={LIST.h} h={30} color="orange" ref={(bar) => (view.listView.track = bar)} />
          <ScrollView {...LIST} parts={[view.listView]}>
            <node anchor={[0.5, 1]} w={LIST.w} />
          </ScrollView>
        </node>
        <Sprite frame="pass/end" y={-440} w={692} h={64} />
        <Offer data={data} view={view} />
      </Sprite>
    </node>
  )
}

/** Lies over the end of the list until the gold half is bought. */
function Offer({ data, view }: { data: PassData; view: PassPortView }) {
  // The sprite is 140 + 44 = 184 high and reaches from -92 to 92. The touch block, moved down by
  // 22, covers -92 to 48, so just the upper 44 let touches through to the list. Changing OFFER
  // also changes the padding that PassPortView leaves below the last step.
  return (
    <Sprite name="offer" frame="pass/end" y={-390} w={692} h={OFFER + FADE} ref={(offer) => (view.offer = offer.node)}>
      <node y={-FADE / 2} w={692} h={OFFER} parts={[new TouchBlock()]} />
      <SoundButton name="btn_gold" y={-16} w={660} h={118} onClick={() => view.onClickBuyGold()} parts={[part(Sprite, { frame: 'pass/offer' })]}>
        <node y={6} w={644} h={100} parts={[new Mask()]}>
          <Sprite frame="pass/gleam" x={-400} parts={[part(Animation, { defaultClip: sweep, playOnLoad: true })]} />
        </node>
        <Sprite frame="pass/ticket" x={-248} y={6} />
        <Text look="title" text="激活黄金通行证" x={-8} y={6} scale={0.86} />
        <Sprite frame="ui/button/price" x={238} y={6} w={136} h={66}>
          <Text look="button" text={priceOf(data.base.recharge_item_index)} y={3} />
        </Sprite>
      </SoundButton>
    </Sprite>
  )
}

function Head({ frame, text, x }: { frame: string; text: string; x: number }) {
  return (
    <Sprite frame={frame} x={x} y={430} w={292} h={72}>
      <Text look="button" text={text} />
    </Sprite>
  )
}

function Level() {
  const item = new PassPortListItem()
  // The item needs the animation itself to shift its time for each row, so it is made here and
  // then hung on the spark in the gold half.
  item.sparkle = part(Animation, { defaultClip: twinkle, playOnLoad: true })
  return (
    <node name="level" w={LIST.w} h={ROW} parts={[item]}>
      <Side x={-SIDE} name="free" ref={(side) => (item.free = side)} onClick={() => item.onClickGetFree()} />
      <Sprite frame="pass/step_off" ref={(sprite) => (item.thresholdSprite = sprite)}>
        <Text look="button" ref={(label) => (item.thresholdTxt = label)} />
      </Sprite>
      <Side x={SIDE} name="gold" ref={(side) => (item.gold = side)} onClick={() => item.onClickGetGold()}>
        <Sprite frame="ui/spark" x={-42} y={42} w={52} h={52} parts={[item.sparkle]} />
        <Sprite frame="ui/lock" x={-114} y={40} w={40} h={44} ref={(lock) => (item.lockNode = lock.node)} />
      </Side>
    </node>
  )
}

interface SideProps extends Pick<Place, 'x' | 'children'> {
  name: string
  ref: (side: PassSide) => void
  onClick: () => void
}

function Side({ name, x = 0, ref, onClick, children }: SideProps) {
  // Handed over empty and filled by the refs below. The item holds this same object, so it must
  // not be replaced by a new one, nor read before the tree is built.
  const side = {} as PassSide
  ref(side)
  return (
    <Sprite name={name} frame="pass/free" x={x} w={276} h={138} ref={(face) => (side.face = face)}>
      <RewardCell pale x={-80} y={4} scale={0.84} ref={(cell) => (side.reward = cell)} />
      <Text x={54} w={158} h={36} shrink ref={(label) => (side.nameTxt = label)} />
      <PrimaryButton name={`btn_${name}`} text="领取" x={54} y={-18} w={148} h={72} ref={(button) => (side.button = button)} onClick={onClick}>
        <RedDot x={66} y={26} ref={(dot) => (side.redPoint = dot)} />
      </PrimaryButton>
      {children}
    </Sprite>
  )
}
