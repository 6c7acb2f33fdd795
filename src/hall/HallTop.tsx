/*
 * Builds the status bar with the player's picture, name, level, energy, coins and diamonds, and
 * the screen that lays it over the hall. The markup makes the labels and bars, and their refs
 * write them into the fields of a HallTopView, which fills them later and handles the clicks. The
 * view itself goes out through the ref of StatusBar, so that HallTopUI can call its init when the
 * screen is shown.
 */
import { PlayerHeader } from '../account/profile/PlayerHeader'
import type { Place } from '../engine/jsxRuntime'
import { Sprite } from '../engine/visuals'
import { UISafeArea } from '../framework/UISafeArea'
import { Bar, Counter, SoundButton, Text, TimeLeft, TopEdge } from '../ui'
import { HallTopUI } from './HallTopUI'
import { HallTopView } from './HallTopView'

export function HallTop() {
  const screen = new HallTopUI()
  return (
    <node name="HallTopUI" parts={[screen]}>
      <node name="safe" parts={[new UISafeArea()]}>
        <TopEdge>
          <StatusBar ref={(view) => (screen.hallTopView = view)} />
        </TopEdge>
      </node>
    </node>
  )
}

/** Hangs down from the upper edge; the mode screens show it as well. */
export function StatusBar({ ref, ...props }: Omit<Place, 'parts' | 'children'> & { ref: (view: HallTopView) => void }) {
  const view = new HallTopView()
  // Handed out before the markup below has run, so the label and bar fields are still unset at
  // this moment. The receiver may keep the view here, but must not call init on it yet.
  ref(view)
  return (
    <node name="statusBar" {...props} parts={[view]}>
      <SoundButton name="btn_player" x={-232} y={-62} w={244} h={104} onClick={() => view.onClickPlayer()}>
        <PlayerHeader ref={(item) => (view.headerItem = item)} onClick={() => view.onClickPlayer()} x={-82} scale={0.75} />
        <Text name="nickname" look="label" ref={(label) => (view.nickNameLabel = label)} x={32} y={22} w={142} h={32} shrink />
        <Bar name="exp" color="blue" back="slate" ref={(bar) => (view.expProgress = bar)} x={45} y={-16} w={104} h={26} />
        <Sprite name="levelStar" frame="ui/star" x={-26} y={-16} w={54} h={54} />
        <Text name="level" look="label" ref={(label) => (view.levelTxt = label)} x={-26} y={-17} w={40} h={30} shrink />
      </SoundButton>
      <Means name="energy" icon="icon/energy" x={-49} ref={(label) => (view.energyNumTxt = label)} onAdd={() => view.onClickAddEnergy()}>
        {/* One over the other: right below them begin roofs and ribbons. */}
        <Bar name="energyBar" color="gold" back="slate" ref={(bar) => (view.energyProgress = bar)} y={-37} w={144} h={30} />
        <TimeLeft name="energyTime" look="label" ref={(countdown) => (view.energyTimeTxt = countdown)} y={-37} scale={0.86} />
      </Means>
      <Means name="coins" icon="icon/coin" x={111} ref={(label) => (view.glodCoinNumTxt = label)} onAdd={() => view.onClickAddCoin()} />
      <Means name="diamonds" icon="icon/gem" x={271} ref={(label) => (view.diamondNumTxt = label)} onAdd={() => view.onClickAddDiamond()} />
    </node>
  )
}

interface MeansProps extends Omit<Place, 'parts'> {
  icon: string
  ref: (label: HallTopView['energyNumTxt']) => void
  onAdd: () => void
}

/**
 * Passes the ref on as labelRef, so the caller gets the label with the number and not the counter
 * around it. The other props are spread last: children such as the energy bar go through, and a y,
 * w or h from the caller would win over the ones set here.
 */
function Means({ ref, ...props }: MeansProps) {
  return <Counter y={-46} w={154} h={43} labelRef={ref} {...props} />
}
