/*
 * Builds the bottom bar: five tabs, and at the sides the ways between the farm, boss and special
 * stages. The tree holds no state of its own; refs hand its nodes to one HallBottomUI, which
 * switches looks, locks and red points. Taps go back to `onClickTab` with the module index, the
 * same key under which the looks and locks are filed.
 */
import { Animation, type Clip } from '../../engine/Animation'
import { part } from '../../engine/jsxRuntime'
import type { Node } from '../../engine/Node'
import { Sprite } from '../../engine/visuals'
import { GuidePhase } from '../../framework/GuideConst'
import { UISafeArea } from '../../framework/UISafeArea'
import { HallModuleIndex } from '../../hall/HallConst'
import { BottomEdge, GuideMark, RedDot, SoundButton, Text } from '../../ui'
import { HallBottomUI } from './HallBottomUI'

const { Mall, Card, Farm, Boss, SpecialStage, HeroDevelop, Temple } = HallModuleIndex

/** Width of a tab. */
const TAB = 144
/** Reaches below the lower edge of every window. */
const BAR_HEIGHT = 420
/**
 * How far the bar shows above the bottom edge. Its centre lies at 122 - 420 / 2 = -88, so the
 * sprite spans -298 to 122, while the tabs fill 0 to 122.
 */
const BAR_TOP = 122

/**
 * HallBottomUI sets `active` on these nodes without a null check, so a red point or way that it
 * knows must keep its ref here. The farm tab has no ref and therefore gets no dot.
 */
export function HallBottom() {
  const screen = new HallBottomUI()
  return (
    <node name="HallBottomUI" parts={[screen]}>
      <node name="safe" parts={[new UISafeArea()]}>
        <BottomEdge>
          <Sprite name="bar" frame="ui/nav" y={BAR_TOP - BAR_HEIGHT / 2} w={3000} h={BAR_HEIGHT} />
          <Tab screen={screen} index={Mall} place={-2} icon="icon/mall" text="商城" ref={(dot) => (screen.shopRedPoint = dot)} />
          <Tab screen={screen} index={Card} place={-1} icon="icon/card" text="卡牌" ref={(dot) => (screen.cardRedPoint = dot)} />
          <Tab screen={screen} index={Farm} place={0} icon="icon/farm" text="农场" />
          <Tab screen={screen} index={HeroDevelop} place={1} icon="icon/hero" text="英雄" ref={(dot) => (screen.heroDevelopRedPoint = dot)} />
          <Tab screen={screen} index={Temple} place={2} icon="icon/temple" text="神庙" ref={(dot) => (screen.templeRedPoint = dot)} />
          <Way screen={screen} index={Boss} side={-1} icon="icon/boss" text="领主" ref={(way) => (screen.nodeBoss = way)} dotRef={(dot) => (screen.bossRedPoint = dot)} />
          <Way screen={screen} index={SpecialStage} side={1} icon="icon/special" text="资源" ref={(way) => (screen.nodeSpecialStage = way)} dotRef={(dot) => (screen.specialStageRedPoint = dot)} />
          <Way screen={screen} index={Farm} side={-1} y={195} icon="icon/farm" text="农场" ref={(way) => (screen.leftFarmNode = way)} />
          <Way screen={screen} index={Farm} side={1} icon="icon/farm" text="农场" ref={(way) => (screen.rightFarmNode = way)} />
        </BottomEdge>
      </node>
    </node>
  )
}

interface TabProps {
  screen: HallBottomUI
  index: HallModuleIndex
  icon: string
  text: string
  /**
   * In a Tab this receives the red point, and without it no dot is built. In a Way it receives the
   * button's own node, and the dot goes through `dotRef`.
   */
  ref?: (node: Node) => void
}

/**
 * Plays on the "on" look when its tab is selected. The track finds its target by the name 'icon',
 * so that child must keep its name. `backOut` carries the scale a little past 1 before it settles.
 */
const rise: Clip = {
  name: 'rise',
  duration: 0.25,
  tracks: [{ node: 'icon', field: 'scale', keys: [[0, 0.7, 'backOut'], [0.25, 1]] }],
}

/**
 * Both looks are always built, and HallBottomUI shows one of them. The dot stands outside both, so
 * it survives the switch. Dividers sit on the left edge of a tab, at x -72, which is why the
 * leftmost one at place -2 has none. The guide marks are due only while their tab is closed.
 */
function Tab({ screen, index, place, icon, text, ref }: TabProps & { place: number }) {
  return (
    <SoundButton name={`tab_${text}`} x={place * TAB} y={BAR_TOP / 2} w={TAB} h={BAR_TOP} pressScale={1} onClick={() => screen.onClickTab(index)}>
      <node name="off" ref={(node) => (screen.unselectNodeList[index] = node)}>
        {place > -2 && <Sprite frame="ui/nav_line" x={-TAB / 2} />}
        <LockableIcon screen={screen} index={index} icon={icon} y={14} w={66} />
        <Text look="label" text={text} y={-36} />
      </node>
      <Sprite name="on" frame="ui/nav_selected" y={12} w={TAB + 4} h={146} ref={(look) => (screen.selectNodeList[index] = look.node)} parts={[part(Animation, { defaultClip: rise })]}>
        <Sprite name="icon" frame={icon} y={22} w={92} h={92} />
        <Text look="label" text={text} y={-44} />
      </Sprite>
      {ref && <RedDot x={42} y={46} ref={ref} />}
      {index === Card && <GuideMark phase={GuidePhase.Card_Up} step={1} isDue={() => !screen.isTabOpen(index)} />}
      {index === Mall && <GuideMark phase={GuidePhase.Lottery} step={1} isDue={() => !screen.isTabOpen(index)} />}
    </SoundButton>
  )
}

/** From one kind of stages to another, at the side of the screen on which it lies. */
function Way({ screen, index, side, y = 372, icon, text, ref, dotRef }: TabProps & { side: -1 | 1; y?: number; dotRef?: (node: Node) => void }) {
  // The special stage way and the right farm way share one spot, x 284 and y 372. They don't
  // collide, because the first shows only on the farm and the second only on the boss screen.
  return (
    <SoundButton name={`way_${text}`} x={side * 284} y={y} w={112} h={120} onClick={() => screen.onClickTab(index)} parts={[part(Sprite, { frame: 'ui/card' })]} ref={(button) => ref?.(button.node)}>
      <LockableIcon screen={screen} index={index} icon={icon} y={14} w={76} />
      <Text look="label" text={text} y={-38} />
      {dotRef && <RedDot x={46} y={50} ref={dotRef} />}
    </SoundButton>
  )
}

/** Grey under a lock until the player has come far enough. */
function LockableIcon({ screen, index, icon, y, w }: Pick<TabProps, 'screen' | 'index' | 'icon'> & { y: number; w: number }) {
  // The ref looks up its child by the name 'lock', so the two must change together. The lock
  // starts hidden until `showMarks` sets it and the grey of the icon. Its place and size follow
  // `w`: at 66 it is about 37 wide and 21 to the right.
  return (
    <Sprite name="icon" frame={icon} y={y} w={w} h={w} ref={(sprite) => (screen.lockList[index] = { icon: sprite, lock: sprite.node.child('lock')! })}>
      <Sprite name="lock" frame="ui/lock" x={w * 0.32} y={-w * 0.2} w={w * 0.56} h={w * 0.56} active={false} />
    </Sprite>
  )
}
