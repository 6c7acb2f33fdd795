import { BattleConfig } from '../../../common/battle/BattleConst'
import { range } from '../../../common/range'
import type { MapRow } from '../../../common/stages/Mapconfig'
import { type SideStageKind, StageDefaultMapImageConfig, StageMapGridImagePath, StageMapImagePath, StageType } from '../../../common/stages/StageConst'
import { StageDBData } from '../../../common/stages/StageDBData'
import { BattleFieldManager } from '../../battle/field/BattleFieldManager'
import { instantiate, type Prefab } from '../../engine/assets'
import { Component } from '../../engine/Component'
import { Node } from '../../engine/Node'
import { tween } from '../../engine/tween'
import { Sprite } from '../../engine/visuals'
import { CCHelper } from '../../framework/CCHelper'
import type { GridLayout } from '../model/GridLayout'
import { columnOf, placeAt, rowOf } from '../model/places'
import { GridInfo } from './GridInfo'
import type { SpecialGridViewController } from './SpecialGridViewController'

const { BATTLE_GRID_SIZE: CELL, BATTLE_COLUMN_NUMBER: COLUMNS, BATTLE_ROW_NUMBER: BASE_ROWS } = BattleConfig

/** The board's frame reaches so far beyond its cells. */
const FRAME = 13

/** With each row more the monsters come from further up: the land grows by this share, so that its hills are there. */
const LAND_GROWTH = 0.02
const LAND_GROWTH_TIME = 1

/** The light of a kind of fight, and what stands in all its lands. */
const moods: Readonly<Record<number, string | undefined>> = {
  [StageType.Boss]: 'stage/mood/boss',
  [StageType.Coin]: 'stage/mood/coin',
  [StageType.Sunny]: 'stage/mood/sunny',
  [StageType.GoldenPowder]: 'stage/mood/goldenPowder',
  [StageType.Maze]: 'stage/mood/maze',
  [StageType.Tower]: 'stage/mood/tower',
  [StageType.WorldBoss]: 'stage/mood/worldBoss',
} satisfies Record<SideStageKind, string>

/** Draws the ground of a battle, the frame of the board and a square under each cell. */
export class BattleMapGridController extends Component {
  /** Grows about the hero's place. */
  landNode!: Node
  mapSprite!: Sprite
  moodSprite!: Sprite
  /** One square of the board. */
  gridMapPrefab!: Prefab
  gridMapRootNode!: Node
  /** The frame's layers, the lowest first; they follow the outline of the board. */
  frameRootNode!: Node
  private map: Pick<MapRow, 'map' | 'grid1' | 'grid2'> = StageDefaultMapImageConfig
  private layout!: GridLayout
  /** Places that have their square. */
  private readonly drawn = new Set<number>()

  init({ layout }: SpecialGridViewController): void {
    this.layout = layout
    const global = BattleFieldManager.GetInstance().getCurShowBattleField()?.getBattleGlobal()
    this.map = StageDBData.GetMapConfig().get(global?.getStageConfig()?.map_id ?? 0) ?? StageDefaultMapImageConfig
    const mood = moods[global?.getCurStageType() ?? 0]
    if (mood) CCHelper.LoadSpriteFrame(this.moodSprite, mood)
  }

  createMap(): void {
    CCHelper.LoadSpriteFrame(this.mapSprite, StageMapImagePath + this.map.map)
    this.landNode.scale = this.landScale
    this.createGrid()
  }

  onAddRow(): void {
    const scale = this.landScale
    tween(this.landNode, { to: { scale }, time: LAND_GROWTH_TIME, ease: 'smooth' })
    this.createGrid()
  }

  private get landScale(): number {
    return 1 + LAND_GROWTH * (this.layout.rowNumber - BASE_ROWS)
  }

  private createGrid(): void {
    const cells = Array.from({ length: this.layout.rowNumber * COLUMNS }, (_, place) => place).filter((place) => !this.layout.isNone(place))
    for (const place of cells) if (!this.drawn.has(place)) this.createCell(place)
    this.createFrame(new Set(cells))
  }

  private createCell(place: number): void {
    this.drawn.add(place)
    const node = instantiate(this.gridMapPrefab)
    this.gridMapRootNode.addChild(node)
    const { gridX, gridY, posX, posY } = new GridInfo(columnOf(place), rowOf(place), this.layout)
    node.setPosition(posX, posY)
    const isOdd = (gridX + gridY) % 2 === 1
    CCHelper.LoadSpriteFrame(node.getBelow(Sprite), StageMapGridImagePath + (isOdd ? this.map.grid2 : this.map.grid1))
  }

  /** The boxes of all cells together are the frame. */
  private createFrame(cells: ReadonlySet<number>): void {
    this.frameRootNode.destroyChildren()
    const boxes = boxesOf(cells)
    for (const [layer, { margin, drop }] of Object.entries({ lower: { margin: FRAME, drop: 5 }, line: { margin: FRAME, drop: 0 }, face: { margin: 6, drop: 0 } })) {
      for (const { x, y, width, height } of boxes) {
        const node = new Node(layer)
        this.frameRootNode.addChild(node)
        node.setPosition(x + width / 2, y - height / 2 - drop)
        node.setSize(width + margin * 2, height + margin * 2)
        CCHelper.LoadSpriteFrame(node.add(new Sprite()), `${StageMapGridImagePath}${this.map.map}_${layer}`)
      }
    }
  }
}

interface Box {
  x: number
  y: number
  width: number
  height: number
}

/** Each unbroken row of cells, and as much above and below it as is there in its whole length: so no round corner leaves a dent. */
function boxesOf(cells: ReadonlySet<number>): Box[] {
  const has = (row: number, column: number) => column >= 0 && column < COLUMNS && cells.has(placeAt(row, column))
  const boxes = new Map<string, Box>()
  for (const place of cells) {
    const [row, left] = [rowOf(place), columnOf(place)]
    if (has(row, left - 1)) continue
    let right = left + 1
    while (has(row, right)) right += 1
    const isWhole = (line: number) => range(left, right - 1).every((column) => has(line, column))
    let [top, bottom] = [row, row + 1]
    while (isWhole(top - 1)) top -= 1
    while (isWhole(bottom)) bottom += 1
    // Rows of equal length share theirs.
    boxes.set(`${left} ${right} ${top}`, { x: left * CELL, y: -top * CELL, width: (right - left) * CELL, height: (bottom - top) * CELL })
  }
  return [...boxes.values()]
}
