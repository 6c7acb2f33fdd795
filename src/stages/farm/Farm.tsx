/*
 * Builds the tab of the main stages, with its row of three slots, the arrows, the fight button and
 * the fight cards. Two objects share the work: FarmUI receives the notifications, and
 * FarmStageView runs the row and takes the clicks on the arrows, the info button and the fight
 * button. The refs spread the nodes over both, and each slot adds its own item to the view. The
 * tree must be complete before FarmUI's onShow, which calls init on the view.
 */
import { Animation, type Clip } from '../../engine/Animation'
import { part } from '../../engine/jsxRuntime'
import { Sprite } from '../../engine/visuals'
import { Scenery } from '../../hall/Scenery'
import { BottomEdge, FullScreen, RedDot, RoundButton, Text, GuideMark } from '../../ui'
import { DayAwards } from '../awards/DayAwards'
import { FightButton } from '../FightButton'
import { FightCards } from '../formation/FightCards'
import { StageIsland } from '../island/StageIsland'
import { FarmStageView } from './FarmStageView'
import { FarmStageViewItem } from './FarmStageViewItem'
import { GuidePhase } from '../../framework/GuideConst'
import { FarmUI } from './FarmUI'
import { StartFightWeakGuideController } from './StartFightWeakGuideController'

/** The islands come up to the player when he enters. */
const arrive: Clip = {
  name: 'arrive',
  duration: 0.35,
  tracks: [{ field: 'scale', keys: [[0, 0.86, 'backOut'], [0.35, 1]] }],
}

/**
 * Shrinks to 0.82 at 0.4 seconds and is back at 1 at 0.8, so the loop closes without a jump.
 * StartFightWeakGuideController plays it by this name, so both strings must match.
 */
const click: Clip = {
  name: 'guide_click',
  duration: 0.8,
  wrap: 'loop',
  tracks: [{ field: 'scale', keys: [[0, 1, 'smooth'], [0.4, 0.82, 'smooth'], [0.8, 1]] }],
}

export function Farm() {
  const screen = new FarmUI()
  const view = new FarmStageView()
  screen.stageView = view
  return (
    <FullScreen screen={screen} name="FarmUI">
      <Scenery ref={(outlook) => (view.outlook = outlook)} />
      <node name="stages" y={236} parts={[view, part(Animation, { defaultClip: arrive })]}>
        {[0, 1, 2].map(() => <StageSlot view={view} />)}
        <Arrow name="btn_previous" glyph="left" x={-300} onClick={() => view.onClickPrevious()} ref={(button) => (view.preButtonNdoe = button)} dotRef={(dot) => (view.preRedPoint = dot)} />
        <Arrow name="btn_next" glyph="right" x={300} onClick={() => view.onClickNext()} ref={(button) => (view.nextButtonNdoe = button)} dotRef={(dot) => (view.nextRedPoint = dot)} />
        <RoundButton name="btn_info" glyph="list" x={168} y={289} w={64} onClick={() => view.onClickStageInfo()} />
      </node>
      <BottomEdge>
        <StartButton screen={screen} view={view} />
        <FightCards y={220} ref={(cards) => (screen.farmFightCardView = cards)} />
      </BottomEdge>
    </FullScreen>
  )
}

function StageSlot({ view }: { view: FarmStageView }) {
  const item = new FarmStageViewItem()
  // The order matters: FarmStageView takes the first item as the stage before, the second as the
  // one shown and the third as the one after. Its step counts on exactly three, so the number of
  // slots in Farm cannot change alone.
  view.stageViewItemList.push(item)
  // Two nodes, because the row slides the outer one and the item's update reads its x to fade and
  // shrink the inner one. At x 270, half of the slot distance of 540, the content has opacity
  // 127.5 and scale 0.8.
  return (
    <node name="stage" y={-76} parts={[item]}>
      <node name="content" ref={(node) => (item.contentNode = node)}>
        <StageIsland bossSize={1.35} iconRef={(icon) => (item.stageIcon = icon)} bossRef={(boss) => (item.boss = boss)} />
        <Sprite name="title" frame="ui/ribbon" y={363} w={374} h={90}>
          <Text name="stageName" look="title" ref={(label) => (item.stageNameTxt = label)} y={6} w={250} h={56} shrink />
        </Sprite>
        <Text name="record" look="label" ref={(label) => (item.recordTxt = label)} y={298} />
        <DayAwards y={-237} w={430} ref={(awards) => (item.dayAwardView = awards)} />
      </node>
    </node>
  )
}

interface ArrowProps {
  name: string
  glyph: 'left' | 'right'
  x: number
  onClick: () => void
  ref: (node: FarmStageView['preButtonNdoe']) => void
  dotRef: (node: FarmStageView['preRedPoint']) => void
}

/** The view lets it hop when something waits on its side. */
function Arrow({ x, ref, dotRef, ...props }: ArrowProps) {
  // The outer node holds the arrow's place, so that the button rests at y 0. markAward sets the
  // button's y to 0 and hops from there; with the -283 on the button itself, the arrow would leave
  // its place.
  return (
    <node x={x} y={-283}>
      <RoundButton w={80} color="orange" ref={(button) => ref(button.node)} {...props}>
        <RedDot x={28} y={32} ref={dotRef} />
      </RoundButton>
    </node>
  )
}

function StartButton({ screen, view }: { screen: FarmUI; view: FarmStageView }) {
  const guide = new StartFightWeakGuideController()
  // FarmUI keeps the controller to call it on guide notifications, while the button carries it as
  // a part.
  screen.startFightWeakGuideCtrl = guide
  return (
    <FightButton name="btn_fight" y={372} iconRef={(icon) => (view.fightCostIcon = icon)} costRef={(label) => (view.fightCostCountText = label)} onClick={() => view.onClickStart()} parts={[guide]}>
      <Sprite name="finger" frame="ui/finger" x={90} y={-40} ref={(finger) => (guide.fingerGuideNode = finger.node)} parts={[part(Animation, { clips: [click] })]} />
      <GuideMark phase={GuidePhase.Battle} step={1} />
    </FightButton>
  )
}
