/*
 * Lays out a damage number as a centred row of four hidden signs and a label, and hands them to
 * DamageTxt, whose init shows at most one sign.
 */
import { Layout } from '../engine/Layout'
import { Label, Sprite } from '../engine/visuals'
import { DamageTxt, iconSizes } from './DamageTxt'

/** A number with the sign of what has dealt the damage. */
export function DamageNumber() {
  const damage = new DamageTxt()
  // numberSize reckons with the same sizes: a critical 250 takes (3 × 10.67 + 22) × 1.8, about 97
  // wide.
  const { crit, bleed, poisoning, burn } = iconSizes
  return (
    <node name="DamageEffect" parts={[damage]}>
      <Layout kind="row" gapX={1} centered fit={false}>
        <Sprite frame="effect/fire/hit" w={crit} h={crit} active={false} ref={({ node }) => (damage.critIconNode = node)} />
        <Sprite frame="effect/state/bleed" w={bleed} h={bleed} active={false} ref={({ node }) => (damage.bleedIconNode = node)} />
        <Sprite frame="effect/state/poison" w={poisoning} h={poisoning} active={false} ref={({ node }) => (damage.poisoningIconNode = node)} />
        <Sprite frame="effect/state/burn" w={burn} h={burn} active={false} ref={({ node }) => (damage.burnIconNode = node)} />
        <Label outline={2} ref={(label) => (damage.damageTxt = label)} />
      </Layout>
    </node>
  )
}
