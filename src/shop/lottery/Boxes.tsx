/*
 * Builds the lottery part of the shop: a large limited box on top and a row of three plain ones
 * below. Each function creates its view object, gives it to the caller at once and then fills the
 * view's fields through refs while the markup is built. So a caller may keep the view right away,
 * but may use its labels and costs only after the markup is complete. The clicks go to
 * MallLimitBoxView and MallBoxList, which do the drawing of cards.
 */
import { LotteryBoxLevel } from '../../../common/shop/MallConst'
import { Animation, type Clip } from '../../engine/Animation'
import { part, type Place } from '../../engine/jsxRuntime'
import { Layout } from '../../engine/Layout'
import { Sprite } from '../../engine/visuals'
import { GuidePhase } from '../../framework/GuideConst'
import { GuideMark, inDays, PrimaryButton, Row, SecondaryButton, SoundButton, Text, TimeLeft } from '../../ui'
import { DrawCost } from './DrawCost'
import { canDrawGuided } from './LotteryRoad'
import { type BoxButton, MallBoxList } from './MallBoxList'
import { MallLimitBoxView } from './MallLimitBoxView'
import { MallLotteryView } from './MallLotteryView'

const WIDTH = 680

export function Boxes({ ref }: { ref: (view: MallLotteryView) => void }) {
  const view = new MallLotteryView()
  // The list must exist before the row, because every Box adds itself to it.
  view.boxList = new MallBoxList()
  ref(view)
  return (
    <Layout kind="column" name="lottery" w={WIDTH} gapY={8} parts={[view]}>
      <Row name="boxesTitle" h={44} gap={10}>
        <Sprite frame="shop/flourish" />
        <Text look="heading" text="神奇宝箱" />
        <Sprite frame="shop/flourish" scaleX={-1} />
      </Row>
      <LimitBox ref={(box) => (view.limitBoxView = box)} />
      <Row name="boxes" h={272} gap={8} parts={[view.boxList]}>
        <Box list={view.boxList} boxLevel={LotteryBoxLevel.Normal} name="普通宝箱" quality="稀有" ground="gold" />
        <Box list={view.boxList} boxLevel={LotteryBoxLevel.Rare} name="稀有宝箱" quality="精英" ground="blue" />
        <Box list={view.boxList} boxLevel={LotteryBoxLevel.Epic} name="史诗宝箱" quality="精英" ground="purple" />
      </Row>
    </Layout>
  )
}

/** Places and sizes of what glitters around the box. */
const sparks = [[-112, 70, 34], [114, 96, 28], [120, -6, 36], [-122, -20, 24]] as const

/** The figure leaps out of its box and of the panel, the light behind it turns, and one spark after another lights up. */
const alive: Clip = {
  name: 'alive',
  duration: 12,
  wrap: 'loop',
  tracks: [
    { node: 'rays', field: 'angle', keys: [[0, 0], [12, -180]] },
    ...sparks.map((_, index) => ({
      node: `spark${index}`,
      field: 'opacity' as const,
      keys: Array.from({ length: 13 }, (_, at) => [at, at % 4 === index ? 255 : 60, 'smooth'] as const),
    })),
    { node: 'figure', field: 'y', keys: Array.from({ length: 13 }, (_, at) => [at, at % 2 ? 82 : 70, 'smooth'] as const) },
  ],
}

/**
 * The clip finds its nodes by name, so rays, figure and each numbered spark must keep the names
 * used in its tracks. There is one key per second from 0 to 12: spark 1 is bright at 1, 5 and 9,
 * and the figure stands at 70 on even seconds and 82 on odd ones. Second 12 repeats the values of
 * second 0 for sparks and figure, so they loop without a jump. A fifth spark would need another
 * divisor than 4.
 */
function LimitBox({ ref }: { ref: (view: MallLimitBoxView) => void }) {
  const view = new MallLimitBoxView()
  ref(view)
  return (
    <Sprite name="limitBox" frame="shop/panel_night" w={WIDTH} h={348} parts={[view]}>
      <node name="chest" x={-206} y={48} scale={0.86} parts={[part(Animation, { defaultClip: alive, playOnLoad: true })]}>
        <Sprite name="rays" frame="ui/rays" w={330} h={330} y={10} opacity={170} />
        {sparks.map(([x, y, size], index) => <Sprite name={`spark${index}`} frame="ui/spark" x={x} y={y} w={size} h={size} />)}
        <Sprite frame="shop/lid_4" y={18} />
        <node name="figure" ref={(node) => (view.figureRoot = node)} y={70} scale={3.9} />
        <Sprite frame="shop/trunk_4" y={-58} />
      </node>
      <node name="facts" x={132} y={0}>
        <Text look="title" text="限时宝箱" y={132} />
        <Row y={86} gap={8}>
          <Sprite frame="icon/clock" w={32} h={32} />
          <TimeLeft look="label" ref={(countdown) => (view.leftTimeTxt = countdown)} onEnd={() => view.onEnd()} format={inDays} />
        </Row>
        <Row y={42} gap={6}>
          <Text look="label" text="获得" />
          <Text name="limitCard" look="gold" ref={(label) => (view.cardName = label)} />
          <Text look="label" text="的概率提升" />
        </Row>
        <Row y={-2} gap={6}>
          <Text look="label" text="再开" />
          <Text name="protectTimes" look="gold" ref={(label) => (view.protectTimesTxt = label)} />
          <Text look="label" text="次必出" />
          <Text look="elite" text="精英" />
          <Text look="label" text="品质卡牌" />
        </Row>
      </node>
      <SecondaryButton name="btn_once" mustBeSeen x={-214} y={-108} w={228} h={104} onClick={() => view.onClickOnce()}>
        <Text look="button" text="开一次" y={22} scale={0.9} />
        <Cost y={-16} scale={0.9} ref={(cost) => (view.onceCost = cost)} />
      </SecondaryButton>
      <PrimaryButton name="btn_ten" mustBeSeen x={116} y={-108} w={408} h={104} onClick={() => view.onClickTenTimes()}>
        <Row y={4} gap={18}>
          <Text look="button" text="开十次" scale={1.2} />
          <Cost ref={(cost) => (view.tenCost = cost)} scale={1.15} />
        </Row>
        <GuideMark phase={GuidePhase.Lottery} step={2} isDue={canDrawGuided} />
      </PrimaryButton>
    </Sprite>
  )
}

/**
 * The level and the ground also become parts of picture names, as in shop/panel_gold, so a new
 * value needs a picture to match. The quality is compared as text: 精英 gets the elite look,
 * anything else the rare one.
 */
interface BoxProps {
  list: MallBoxList
  boxLevel: number
  name: string
  quality: string
  ground: string
}

/** The whole box takes the tap. */
function Box({ list, boxLevel, name, quality, ground }: BoxProps) {
  // Made ahead of the markup so that setKind can change its frame later, when the list wants
  // another button look.
  const face = part(Sprite, { frame: 'ui/button/price' })
  // The cast is needed because the icon and the cost are still missing; the refs below add them to
  // this same object while the markup is built.
  const box = { boxLevel, setKind: (kind) => { face.frame = `ui/button/${kind}` } } as BoxButton
  // Boxes are added in the order they are drawn: normal, rare, epic.
  list.boxes.push(box)
  return (
    <SoundButton name={`box_${boxLevel}`} mustBeSeen w={221} h={272} pressScale={0.97} onClick={() => list.onClickOpenBox(boxLevel)} parts={[part(Sprite, { frame: `shop/panel_${ground}` })]}>
      <Sprite frame="ui/glow" y={66} w={210} h={170} opacity={120} />
      <Sprite frame={`shop/box_${boxLevel}`} y={66} scale={0.68} />
      <Text look="button" text={name} y={-14} scale={0.82} />
      <Row y={-48} gap={0} scale={0.92}>
        <Text look="label" text="有概率出" />
        <Text look={quality === '精英' ? 'elite' : 'rare'} text={quality} />
        <Text look="label" text="角色" />
      </Row>
      <node name="face" y={-96} w={200} h={66} parts={[face]}>
        <Row y={4} gap={4}>
          <Sprite name="ad" frame="icon/ad" w={42} h={42} ref={(icon) => (box.adIcon = icon.node)} />
          <Cost ref={(cost) => (box.cost = cost)} scale={1.1} />
        </Row>
      </node>
    </SoundButton>
  )
}

/**
 * Shows an icon, the number held and the number needed, all three filled in by DrawCost. Callers
 * may place and scale the row, but not pass parts or children, since those are set here. The
 * spread comes after the gap, so a caller's own gap would win over the 2.
 */
function Cost({ ref, ...props }: Omit<Place, 'parts' | 'children'> & { ref: (cost: DrawCost) => void }) {
  const cost = new DrawCost()
  // The caller gets the object before its icon and labels are set.
  ref(cost)
  return (
    <Row name="drawCost" gap={2} {...props} parts={[cost]}>
      <Sprite frame="" w={42} h={42} ref={(icon) => (cost.icon = icon)} />
      <Text name="held" look="label" ref={(label) => (cost.curNumTxt = label)} />
      <Text name="needed" look="label" ref={(label) => (cost.costTxt = label)} />
    </Row>
  )
}
