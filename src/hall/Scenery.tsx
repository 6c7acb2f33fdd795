/*
 * Builds the landscape behind the hall, from the sky down to the ground and trees, with a looping
 * clip that moves the clouds and turns the rays. Through their refs, the tinted sprites register
 * with an Outlook, each with the function that picks its colour from a land, and the Outlook
 * colours them when a land is shown. The clip names its targets, so the clouds and rays must keep
 * their node names.
 */
import { Animation, type Clip } from '../engine/Animation'
import { part } from '../engine/jsxRuntime'
import { Cover, Sprite } from '../engine/visuals'
import type { LandColors } from '../ui'
import { Outlook } from './Outlook'

/** The clouds go their way behind the islands, and the light turns. */
const drift: Clip = {
  name: 'drift',
  duration: 90,
  wrap: 'loop',
  tracks: [
    { node: 'cloud1', field: 'x', keys: [[0, -820], [90, 820]] },
    { node: 'cloud2', field: 'x', keys: [[0, 120], [38, 820], [38, -820], [90, 120]] },
    { node: 'cloud3', field: 'x', keys: [[0, 420], [22, 820], [22, -820], [90, 420]] },
    { node: 'rays', field: 'angle', keys: [[0, 0], [90, -360]] },
  ],
}

interface SceneryProps {
  land?: string
  ref?: (outlook: Outlook) => void
}

/** The land that the hall looks out on. */
export function Scenery({ land = 'map_01', ref }: SceneryProps) {
  const outlook = new Outlook()
  // Gives back a ref that only notes the sprite with its colour function; the colour itself is set
  // when the outlook shows a land.
  const tinted = (colorOf: (land: LandColors) => string) => (sprite: Sprite) => void outlook.sprites.push([sprite, colorOf])
  const cloud = tinted(({ clouds }) => clouds)
  // In the clip, cloud2 starts at 120, reaches 820 at 38, jumps to -820 at the same key time and
  // is back at 120 at 90, so the loop has no visible seam.
  const scenery = (
    <node name="scenery" y={-170} parts={[part(Animation, { defaultClip: drift, playOnLoad: true }), new Cover(), outlook]}>
      <Sprite frame="ui/white" w={3000} h={1500} anchor={[0.5, 0]} ref={tinted(({ sky }) => sky[1])} />
      <Haze y={-450} h={1400} ref={tinted(({ sky }) => sky.at(-1)!)} />
      <Sprite name="rays" frame="ui/rays" w={1300} h={1300} y={420} opacity={70} />
      <Sprite name="cloud1" frame="login/cloud" y={690} ref={cloud} />
      <Sprite name="cloud2" frame="login/cloud" y={520} scale={0.7} ref={cloud} />
      <Sprite name="cloud3" frame="login/cloud" y={250} scale={1.2} ref={cloud} />
      <Sprite frame="hall/hills_far" anchor={[0.5, 0]} y={-70} ref={tinted(({ hills }) => hills[1])} />
      <Sprite frame="hall/hills_near" anchor={[0.5, 0]} y={-150} ref={tinted(({ ground }) => ground[0])} />
      <Sprite frame="ui/white" w={3000} h={1200} anchor={[0.5, 1]} y={-60} ref={tinted(({ ground }) => ground[0])} />
      <Haze y={-1000} h={1000} ref={tinted(({ ground }) => ground.at(-1)!)} />
      <Sprite frame="" anchor={[0.5, 0]} y={-150} ref={(trees) => { outlook.trees = trees; tinted(({ light = '#ffffff' }) => light)(trees) }} />
    </node>
  )
  // Must follow the markup, since show goes through the noted sprites and needs outlook.trees.
  // Without a time, colours and trees are set at once.
  outlook.show(land)
  ref?.(outlook)
  return scenery
}

/** Grows thicker downwards. */
function Haze(props: { y: number; h: number; ref: (sprite: Sprite) => void }) {
  // Anchored at its top and then flipped, the picture reaches upwards from y: with y -450 and h
  // 1400 it covers -450 to 950.
  return <Sprite frame="mode/mist" w={3000} anchor={[0.5, 1]} scaleY={-1} {...props} />
}
