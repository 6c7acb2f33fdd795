/*
 * Builds pages that play the battle effects in a grid, grouped by kind, and a last page of damage
 * numbers. The page list is worked out once, while this module loads, so effectLooks and the buff
 * table must be readable by then. Each cell holds a Repeated component, which finds its effect by
 * path and plays it.
 */
import { effectLooks } from '../../effects/effectLooks'
import { DBData } from '../../../common/DBData'
import { DamageNumber } from '../../effects/DamageNumber'
import { DamageTxt, type DamageInfo } from '../../effects/DamageTxt'
import { findEffect } from '../../effects/findEffect'
import { Component } from '../../engine/Component'
import { part } from '../../engine/jsxRuntime'
import { Sprite } from '../../engine/visuals'
import { Text } from '../../ui'
import { Page } from './KitPage'

const columns = 6
const rows = 9
const pause = 1
const target = 'ArtAssets/Avatar/Prefab/M001'

/** Shows an effect on a monster, again and again. */
class Repeated extends Component {
  path = ''
  /** Seconds until the first time: not all effects shall be seen in the same moment. */
  delay = 0

  override onLoad(): void {
    // Shows it first when the delay is over, then once every pause: a delay of 0.3 gives 0.3, 1.3
    // and 2.3 seconds.
    const again = () => {
      this.show()
      this.schedule(() => this.show(), pause)
    }
    // An endless effect is shown once and left running, since a repeat would cut it off.
    if (effectLooks().get(this.path)?.isEndless) this.show()
    else this.scheduleOnce(again, this.delay)
  }

  private show(): void {
    // The previous copy goes first, or copies would pile up under the node with every repeat.
    this.node.destroyChildren()
    const art = findEffect(this.path)!()
    art.scale = effectLooks().get(this.path)!.scale
    this.node.addChild(art)
  }
}

/**
 * The columns are centred on zero: index 0 lands at x -290, index 5 at 290, and index 6 starts a
 * row 128 lower. Delays wrap at the pause, so index 20 waits 0.2 seconds instead of 1.2. Bullets
 * get no monster behind them.
 */
function effectPage(title: string, paths: readonly string[], next: () => void) {
  return (
    <Page title={title} next={next}>
      {paths.map((path, index) => (
        <node x={((index % columns) - (columns - 1) / 2) * 116} y={500 - Math.floor(index / columns) * 128}>
          {effectLooks().get(path)?.kind !== 'bullet' && <Sprite frame={target} w={70} h={70} />}
          <node parts={[part(Repeated, { path, delay: (index * 0.06) % pause })]} />
          <Text look="note" text={path.slice(path.lastIndexOf('/') + 1).slice(0, 16)} y={-58} scale={0.6} />
        </node>
      ))}
    </Page>
  )
}

const pages = ['bullet', 'hit', 'mark', 'cast'].flatMap((kind) => {
  const paths = [...effectLooks()].filter(([, look]) => look.kind === kind).map(([path]) => path)
  // A page holds 54: 60 paths give two pages, the second with 6, and a kind without paths gives
  // none.
  const count = Math.ceil(paths.length / (columns * rows))
  return Array.from({ length: count }, (_, page) => {
    const shown = paths.slice(page * columns * rows, (page + 1) * columns * rows)
    return (next: () => void) => effectPage(`${kind} ${page + 1}`, shown, next)
  })
})

/**
 * The last samples find their buff by its state; where no buff has that state, the id stays
 * undefined.
 */
const hits: readonly DamageInfo[] = [
  ...[0, 1, 2, 3, 4, 5, 6].map((attackType) => ({ damage: 221, attackType })),
  { damage: 1350, attackType: 1, isCrit: true },
  ...[1, 4, 5].map((state) => ({ damage: 88, buffTypeId: [...DBData.getBuffTypeConfig().values()].find((buff) => buff.state === state)?.type_id })),
]

function Numbers(next: () => void) {
  return (
    <Page title="伤 害" next={next}>
      {hits.map((hit, index) => {
        const number = DamageNumber()
        number.get(DamageTxt)!.init(hit)
        return <node x={((index % 3) - 1) * 200} y={400 - Math.floor(index / 3) * 120}>{number}</node>
      })}
    </Page>
  )
}

export const effectPages = [...pages, Numbers]
