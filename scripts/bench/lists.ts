/*
 * Times two things that the game does often on top of the engine: filling a list view with rows,
 * and starting and ending effects. The list is built anew in each timed call. The effects share
 * one stage and run on from frame to frame, so old ones end while new ones begin.
 */
import { BattleConfig } from '../../common/battle/BattleConst'
import { DBData } from '../../common/DBData'
import { range } from '../../common/range'
import { EffectManager } from '../../src/effects/EffectManager'
import { findEffect } from '../../src/effects/findEffect'
import { addPrefabFamily } from '../../src/engine/assets'
import { stepFrame } from '../../src/engine/frame'
import { Node } from '../../src/engine/Node'
import { Label, Sprite } from '../../src/engine/visuals'
import { GameVars } from '../../src/framework/GameVars'
import { ListView, ListViewAlignmentType } from '../../src/framework/lists/ListView'
import { ListViewItem } from '../../src/framework/lists/ListViewItem'
import { Timer } from '../../src/framework/Timer'
import { stage } from '../../tests/support/stage'
import { type Measurement, timeCall } from './measurement'

class Row extends ListViewItem<number> {
  /**
   * The labels are made with the row but hang on no node yet. The prefab gives each a child node
   * of its own, and the row keeps these references to write to them.
   */
  readonly texts = [new Label(), new Label()]

  override initView(row: number): void {
    for (const label of this.texts) label.text = `第 ${row} 行`
  }
}

/** A ground, two pictures and two texts. */
function rowPrefab(): Node {
  const node = new Node()
  const { texts } = node.add(new Row())
  for (const part of [new Sprite(), new Sprite(), new Sprite(), ...texts]) {
    const child = new Node()
    child.add(part)
    node.addChild(child)
  }
  return node
}

function measureListView(): number {
  return timeCall(50, () => {
    const list = new ListView<number>()
    Object.assign(list, { itemPrefab: rowPrefab, type: ListViewAlignmentType.Vertical, width: 640, height: 120 })
    const node = new Node()
    node.add(list)
    stage(node)
    list.setDataList(range(1, 100))
    // The frame belongs to the measured time, so that work the list leaves to the next update is
    // counted too.
    stepFrame(1 / 60)
  })
}

/** 200 shots strike in every second. */
function measureEffects(): number {
  const root = stage()
  // The timer and the common node are globals of the game, so they are set, like the prefab
  // family, before the first effect is created.
  GameVars.timer = root.add(new Timer())
  GameVars.commonNode = root
  addPrefabFamily(BattleConfig.EFFECT_ROOT_PATH, findEffect)
  // Keeps the ids from 1,100,000 to 1,199,999.
  const hits = [...DBData.effectConfig.keys()].filter((id) => Math.floor(id / 100_000) === 11)
  // Both counters live outside the timed call, because the number of shots due depends on all
  // frames so far.
  let [frames, struck] = [0, 0]
  return timeCall(600, () => {
    frames += 1
    // 200 a second are 3.33 a frame, so the loop catches up with the total that is due: four in
    // the first frame, three in the second and three in the third make ten. The remainder lets the
    // effects take turns when there are fewer kinds than shots.
    for (; struck < (200 * frames) / 60; struck++) EffectManager.ins.createEffect(hits[struck % hits.length], root)
    stepFrame(1 / 60)
  })
}

export async function benchLists(): Promise<Measurement[]> {
  return [
    { name: 'a list view of 100 rows with 5 parts each, made and laid out', value: measureListView(), unit: 'ms', target: 8 },
    { name: 'a frame while 200 effects a second begin and end', value: measureEffects(), unit: 'ms', target: 1 },
  ]
}
