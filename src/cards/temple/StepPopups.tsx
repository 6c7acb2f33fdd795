/*
 * Builds the two popups that open over a tapped step, one that explains and one that sells. Both
 * wrap their own rows in Bubble, which lays out the common shade, panel, texts and tail and stores
 * them in the fields of the StepPopup it is given. StepPopup then fills and places these nodes
 * when it is shown.
 */
import { Animation, type Clip } from '../../engine/Animation'
import { part, type Place } from '../../engine/jsxRuntime'
import { Sprite } from '../../engine/visuals'
import { Column, PrimaryButton, Row, Shade, Text } from '../../ui'
import type { StepPopup } from './StepPopup'
import { TempleSkillTipsUI } from './TempleSkillTipsUI'
import { TempleUpdateUI } from './TempleUpdateUI'

/**
 * Its track looks for a node named body, so the panel in Bubble must keep that name.
 */
const grow: Clip = { name: 'grow', duration: 0.18, tracks: [{ node: 'body', field: 'scale', keys: [[0, 0.7, 'backOut'], [0.18, 1]] }] }

const WIDTH = 304

/**
 * The screen is typed as the base class, because Bubble fills only the fields that both popups
 * share; the rest is set by refs in the children.
 */
interface BubbleProps extends Pick<Place, 'children'> {
  name: string
  screen: StepPopup
}

/** A bubble over the step; its tip points at the half that was tapped. */
function Bubble({ name, screen, children }: BubbleProps) {
  // The panel has no height here and starts transparent: StepPopup measures the column a frame
  // after showing, sets the height from it and only then makes the panel opaque. Children belong
  // inside the column so that they count in that height.
  return (
    <node name={name} w={720} parts={[screen, part(Animation, { clips: [grow] })]}>
      <Shade onTap={() => screen.onClickClose()} ref={(shade) => (screen.shade = shade)} />
      <Sprite name="body" frame="ui/panel" w={WIDTH} opacity={0} ref={(panel) => (screen.rootNode = panel.node)}>
        <Column name="content" w={WIDTH} padTop={26} padBottom={34} gap={14} ref={(content) => (screen.content = content)}>
          <Text name="stepName" look="heading" ref={(label) => (screen.nameTxt = label)} />
          <Text name="desc" wrap w={WIDTH - 50} ref={(label) => (screen.descTxt = label)} />
          <Text name="use" look="note" text="学会后可在战斗中选取" ref={(label) => (screen.useNode = label.node)} />
          {children}
        </Column>
        <Sprite name="tail" frame="ui/panel_tail" angle={90} ref={(tail) => (screen.tail = tail.node)} />
      </Sprite>
    </node>
  )
}

export function TempleSkillTips() {
  const screen = new TempleSkillTipsUI()
  return (
    <Bubble name="TempleSkillTipsUI" screen={screen}>
      <Text name="lock" look="bad" ref={(label) => (screen.unlockTipsTxt = label)} />
    </Bubble>
  )
}

export function TempleUpdate() {
  const screen = new TempleUpdateUI()
  return (
    <Bubble name="TempleUpdateUI" screen={screen}>
      <Row name="cost" gap={8} h={48}>
        <Sprite name="icon" frame="" w={48} h={48} ref={(icon) => (screen.costItemIcon = icon)} />
        <Text name="count" look="label" scale={1.15} ref={(label) => (screen.costNumTxt = label)} />
      </Row>
      <PrimaryButton name="btn_learn" mustBeSeen text="学 习" w={246} h={92} onClick={() => screen.onClickOk()} />
    </Bubble>
  )
}
