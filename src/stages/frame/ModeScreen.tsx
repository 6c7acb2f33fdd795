import type { Component } from '../../engine/Component'
import { type Children, part, type Place } from '../../engine/jsxRuntime'
import { ScrollView } from '../../engine/ScrollView'
import { type Label, Sprite } from '../../engine/visuals'
import { StatusBar } from '../../hall/HallTop'
import { BottomEdge, FillHeight, FullScreen, Text, TopEdge } from '../../ui'
import { FightCards } from '../formation/FightCards'
import type { ModeUI } from './ModeUI'

/** Height of the dock, and how far the dock's wood goes on below the window. */
const DOCK = 278
const BELOW = 300

interface ModeScreenProps {
  name: string
  screen: ModeUI<never>
  title: string
  titleRef?: (label: Label) => void
  /** What lies behind everything. */
  scenery: Children
  /** A `StageList`. */
  list?: Children
  /** The colour in which the list fades behind the status bar. */
  mist?: number
  /** Stands in the dock, over the cards: its middle at y = 222. */
  dock: Children
  children?: Children
}

/** A mode's own screen: the player's means and the title above, and a wooden dock with his formation in the thumb's reach. */
export function ModeScreen({ name, screen, title, titleRef, scenery, list, mist, dock, children }: ModeScreenProps) {
  return (
    <FullScreen screen={screen} name={name} fades>
      {scenery}
      {list}
      {children}
      <TopEdge>
        {mist !== undefined && <Sprite name="mist" frame="mode/mist" color={mist} anchor={[0.5, 1]} y={100} w={3000} h={320} />}
        <StatusBar ref={(view) => (screen.hallTopView = view)} />
        <Sprite name="ribbon" frame="ui/ribbon" y={-160} w={374} h={90}>
          <Text name="title" look="title" text={title} ref={titleRef} y={6} w={290} h={56} shrink />
        </Sprite>
      </TopEdge>
      <BottomEdge>
        <Sprite name="dock" frame="ui/nav" y={(DOCK - BELOW) / 2} w={3000} h={DOCK + BELOW} />
        {dock}
        <FightCards y={86} ref={(cards) => (screen.fightCardView = cards)} />
      </BottomEdge>
    </FullScreen>
  )
}

/** Everything above the dock, but for what stays free `above`, for a list of the mode's stages. */
export function StageList({ list, above = 0, children }: Pick<Place, 'children'> & { list: Component; above?: number }) {
  return <node name="stages" w={720} parts={[part(FillHeight, { above, below: DOCK }), new ScrollView(), list]}>{children}</node>
}
