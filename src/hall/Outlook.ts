import { Component } from '../engine/Component'
import { parseColor } from '../engine/textLayout'
import { stopTweens, tween } from '../engine/tween'
import type { Sprite } from '../engine/visuals'
import { landColors, type LandColors } from '../ui'

const lands: Readonly<Record<string, LandColors>> = landColors

/** What lies behind the screens of the hall: pale pictures that take the colours of a land. */
export class Outlook extends Component {
  /** With the colour that each takes. */
  readonly sprites: (readonly [sprite: Sprite, colorOf: (land: LandColors) => string])[] = []
  trees!: Sprite
  private land: string | null = null

  /** Turns into another land, at once or in some seconds. */
  show(name: string, time = 0): void {
    const land = lands[name]
    if (!land || name === this.land) return
    this.land = name
    for (const [sprite, colorOf] of this.sprites) {
      const color = parseColor(colorOf(land))
      stopTweens(sprite)
      if (time) tween(sprite, { to: { color }, time })
      else sprite.color = color
    }
    this.plant(`hall/trees/${name}`, time)
  }

  private plant(frame: string, time: number): void {
    const { trees } = this
    stopTweens(trees.node)
    if (time) return void tween(trees.node, { to: { opacity: 0 }, time: time / 2 }, { call: () => { trees.frame = frame } }, { to: { opacity: 255 }, time: time / 2 })
    trees.frame = frame
    trees.node.opacity = 255
  }
}
