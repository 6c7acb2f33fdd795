/*
 * Builds the seven-day sign-in popup: six small cards in two rows and a wide card for the seventh
 * day above them. One screen object is made first and handed to every card. Each card gets an item
 * of its own, enters it in the screen's list and lets the refs of its nodes fill the item's
 * fields. The tree is built once; the items later set the texts and switch nodes on and off when
 * the screen shows its days.
 */
import { Animation, type Clip } from '../../engine/Animation'
import { part, type Place } from '../../engine/jsxRuntime'
import { Particles, type ParticleLook } from '../../engine/Particles'
import { Mask, Sprite } from '../../engine/visuals'
import { Popup, RedDot, Row, SoundButton, Tag, Text } from '../../ui'
import { SignSevenItem } from './SignSevenItem'
import { SignSevenUI } from './SignSevenUI'

export function SignSeven() {
  const screen = new SignSevenUI()
  // Columns lie 214 apart for cards 200 wide: day 5 gives (4 % 3) * 214 - 214 = 0, the middle of
  // the lower row. The outer edges run from -314 to 314, which matches the prize card's width of
  // 628.
  return (
    <Popup name="SignSevenUI" screen={screen} title="七日签到" w={672} h={944}>
      {[1, 2, 3, 4, 5, 6].map((day) => (
        <Day screen={screen} day={day} x={((day - 1) % 3) * 214 - 214} y={day > 3 ? -307 : -41} />
      ))}
      <Prize screen={screen} y={254} />
    </Popup>
  )
}

/** The tick comes down like a stamp. */
const stamp: Clip = {
  name: 'stamp',
  duration: 0.35,
  tracks: [
    { field: 'scale', keys: [[0, 2.2, 'quadOut'], [0.18, 0.85], [0.35, 1]] },
    { field: 'opacity', keys: [[0, 0], [0.1, 255]] },
  ],
}

/**
 * Leaves out `parts`, because the card fills that place with its item.
 */
interface DayProps extends Omit<Place, 'parts'> {
  screen: SignSevenUI
  day: number
  ground: string
  bright: string
  /**
   * Made by the caller and not by DayCard, because refs in the caller's children fill fields of
   * the same item.
   */
  item: SignSevenItem
  /** Where the offer of an advert hangs on the lower edge. */
  againX?: number
}

/** What all days have: a ground for each state, and the marks on top of it all. */
function DayCard({ screen, day, ground, bright, item, againX = 0, w = 200, h = 250, children, ...props }: DayProps) {
  // Set by index, so the order in which the cards are built doesn't matter: showDays takes place +
  // 1 as the day.
  screen.dayItemNodeList[day - 1] = item
  // Veil and tick start hidden. The item reads from the hidden tick that the stamp has yet to
  // play, so the tick must not start active.
  return (
    <SoundButton name={`day${day}`} {...props} w={w} h={h} pressScale={0.98} onClick={() => item.onClick()} parts={[item]}>
      <Sprite name="light" frame="ui/glow" color={0xffa040} w={w * 1.4} h={h * 1.3} ref={(light) => (item.lightBg = light.node)} />
      <Sprite name="ground" frame={ground} w={w} h={h} ref={(sprite) => (item.itemBg = sprite.node)} />
      <Sprite name="bright" frame={bright} w={w} h={h} ref={(sprite) => (item.itemCanBg = sprite.node)} />
      {children}
      <Sprite name="veil" frame="ui/sign/veil" w={w} h={h} active={false} ref={(veil) => (item.coverSpr = veil.node)} />
      <Sprite name="check" frame="ui/tick" w={110} h={110} active={false} ref={(tick) => (item.checkSpr = tick.node)} parts={[part(Animation, { defaultClip: stamp })]} />
      <node name="again" x={againX} y={8 - h / 2} ref={(node) => (item.canSignTipsNode = node)}>
        <Tag color="green" text="可补签" w={154} h={50} />
        <Sprite frame="icon/ad" x={-66} y={4} w={46} h={46} />
      </node>
      <RedDot x={w / 2 - 12} y={h / 2 - 14} ref={(dot) => (item.redPoint = dot)} />
    </SoundButton>
  )
}

function Day({ screen, day, x, y }: { screen: SignSevenUI; day: number; x: number; y: number }) {
  // The refs below fill icon and frame but leave cardRootNode null, and so the item shows its
  // award by icon and name.
  const item = new SignSevenItem()
  return (
    <DayCard screen={screen} day={day} item={item} ground="ui/sign/day" bright="ui/sign/today" x={x} y={y}>
      <Text text={`第${day}天`} y={98} />
      <Sprite name="frame" frame="" w={120} h={120} y={10} ref={(frame) => (item.itemFrame = frame)}>
        <Sprite name="icon" frame="" w={86} h={86} y={4} ref={(icon) => (item.itemIcon = icon)} />
        <Text name="count" look="label" x={54} y={-42} anchor={[1, 0.5]} align="right" ref={(label) => (item.itemNumTxt = label)} />
      </Sprite>
      <Text name="award" y={-76} w={180} h={34} shrink ref={(label) => (item.itemNameTxt = label)} />
    </DayCard>
  )
}

const confetti: ParticleLook = {
  frames: [1, 2, 3, 4, 5].map((kind) => `effect/confetti_${kind}`),
  count: 8,
  time: 0,
  endless: true,
  radius: 290,
  life: [4, 5],
  angle: [250, 290],
  speed: [30, 60],
  gravity: 0,
  size: [14, 14],
  alpha: [1, 0],
  spin: [-90, 90],
}

/** The last day's card, over all others. */
function Prize({ screen, y }: { screen: SignSevenUI; y: number }) {
  // Filling cardRootNode makes the item show a card instead of an icon. The six stars are pushed
  // from first to last, since the item lights them by their index.
  const item = new SignSevenItem()
  // Ground and bright use the same picture, so here the glow and the red dot tell that the day can
  // be signed. The mask cuts the rays, 1100 wide, to the card's inside.
  return (
    <DayCard screen={screen} day={7} item={item} ground="ui/sign/prize" bright="ui/sign/prize" againX={150} y={y} w={628} h={314}>
      <node w={616} h={296} y={3} parts={[new Mask()]}>
        <Sprite name="rays" frame="ui/rays" x={-150} w={1100} h={1100} />
        <node name="confetti" y={150} parts={[part(Particles, { look: confetti })]} />
      </node>
      <Sprite frame="ui/shadow" x={-150} y={-70} w={230} h={44} />
      <node name="card" x={-150} y={30} scale={1.5} ref={(root) => (item.cardRootNode = root)} />
      <Row name="stars" x={-150} y={-114} h={46} gap={0} padLeft={12} padRight={12} parts={[part(Sprite, { frame: 'ui/pill' })]}>
        {[1, 2, 3, 4, 5, 6].map(() => <Sprite frame="ui/star" w={36} h={36} ref={(star) => item.stars.push(star.node)} />)}
      </Row>
      <Tag text="第 7 天" x={150} y={96} w={170} h={52} />
      <Text name="award" look="title" x={150} y={30} w={270} h={56} shrink ref={(label) => (item.itemNameTxt = label)} />
      <Text name="count" look="gold" x={150} y={-24} ref={(label) => (item.itemNumTxt = label)} />
      <Sprite frame="ui/pill" x={150} y={-88} w={240} h={50}>
        <Text look="label" text="签到7天可领取" />
      </Sprite>
    </DayCard>
  )
}
