/*
 * Builds the bubble with one hero and four roles in a row, and gives GuestTeamUI the cards, both
 * arrows and the node it moves. The arrows stand at opposite edges, and the screen shows the one
 * that points at the avatar.
 */
import { Animation, type Clip } from '../../engine/Animation'
import { part } from '../../engine/jsxRuntime'
import { Sprite } from '../../engine/visuals'
import { HeroCardFace, RoleCardFace } from '../../inventory/faces/CardFaces'
import { HeroCard } from '../../inventory/faces/HeroCard'
import { RoleCard } from '../../inventory/faces/RoleCard'
import { SoundButton } from '../../ui'
import { GuestTeamUI } from './GuestTeamUI'

const enter: Clip = { name: 'enter', duration: 0.2, tracks: [{ node: 'bubble', field: 'scale', keys: [[0, 0.6, 'backOut'], [0.2, 1]] }] }

/** The bubble is this much lower than its node, for an arrow at either edge. */
const ARROW = 18
/** Width of a card, and from card to card. */
const CARD = 118
/**
 * Leaves 12 between cards of 118. The five stand at -260, -130, 0, 130 and 260, so the row is
 * centred and 638 wide, within the bubble's 690.
 */
const STEP = 130

export function GuestTeam() {
  const screen = new GuestTeamUI()
  // The faces are drawn 200 wide for a hero and 160 for a role; the two scales, 0.59 and about
  // 0.74, bring both to CARD.
  const hero = <HeroCardFace x={-2 * STEP} scale={CARD / 200} />
  const roles = [-1, 0, 1, 2].map((place) => <RoleCardFace x={place * STEP} scale={CARD / 160} />)
  screen.heroCard = hero.get(HeroCard)!
  screen.roleCardList = roles.map((role) => role.get(RoleCard)!)
  return (
    <node name="GuestTeamUI" parts={[screen, part(Animation, { clips: [enter] })]}>
      <SoundButton name="btn_close" w={3000} h={4000} pressScale={1} onClick={() => screen.onClickClose()} />
      <node name="bubble" w={690} h={188 + 2 * ARROW} ref={(node) => (screen.rootNode = node)}>
        <Sprite frame="ui/bubble" w={690} h={188} />
        <Sprite name="arrowUp" frame="ui/bubble_tail" y={94 + 6} scaleY={-1} ref={(arrow) => (screen.arrowTopNode = arrow.node)} />
        <Sprite name="arrowDown" frame="ui/bubble_tail" y={-94 - 6} ref={(arrow) => (screen.arrowBtmNode = arrow.node)} />
        {hero}
        {roles}
      </node>
    </node>
  )
}
