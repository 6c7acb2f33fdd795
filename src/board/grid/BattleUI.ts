/*
 * Opens the screen of a battle and links the board with the fight. onShow fills the model from the
 * tutorial, a save or chance, has the views made from it and then starts the flow. From there on
 * most work is passed to the parts, which get the screen itself and reach the shared model, cells
 * and layers through it. The battle field calls in through the BattleBoard methods, while
 * notifications go by the reactions table mostly straight to a part. Nothing may use the model
 * before onShow has made it.
 */
import { randomElement } from '../../../common/battle/random'
import { DBData } from '../../../common/DBData'
import { BattleNotification } from '../../battle/BattleNotification'
import type { BattleBoard, CellPlace, SavedCell } from '../../battle/board'
import { DamageEffect } from '../../battle/effects/DamageEffect'
import type { BattleField } from '../../battle/field/BattleField'
import type { CloneHero } from '../../battle/fighters/CloneHero'
import type { CloneRole } from '../../battle/fighters/CloneRole'
import { Monster } from '../../battle/fighters/Monster'
import type { Role } from '../../battle/fighters/Role'
import type { FightStartRecord } from '../../battle/records'
import { completeLoads, instantiate, type Prefab } from '../../engine/assets'
import type { Node, Point } from '../../engine/Node'
import { GameVars } from '../../framework/GameVars'
import { UIBase } from '../../framework/UIBase'
import type { BattleGuideController } from '../guide/BattleGuideController'
import { GuideDBData } from '../guide/GuideDBData'
import { BoardModel } from '../model/BoardModel'
import { freshRolesOf } from '../model/changes'
import { placeAt } from '../model/places'
import type { BattleMapGridController } from './BattleMapGridController'
import { BoardCells } from './BoardCells'
import { BoardFlow, HandleState } from './BoardFlow'
import { BoardPicks } from './BoardPicks'
import { BoardShow } from './BoardShow'
import { BoardTouch } from './BoardTouch'
import { BossEntrance } from './BossEntrance'
import { FightDoor } from './FightDoor'
import { FightEffects } from './FightEffects'
import { FightHooks } from './FightHooks'
import { FightSounds } from './FightSounds'
import type { GridInfo } from './GridInfo'
import { KeepSequence } from './KeepSequence'
import type { SpecialGridViewController } from './SpecialGridViewController'

/** What the battle field opens the board with. */
export interface BattleUIData extends FightStartRecord {
  /**
   * The screen registers itself with this field on opening and takes its random source, fighters
   * and entry levels from it.
   */
  readonly battleField: BattleField
  /** The fight types of new roles. */
  readonly typeIdList: readonly number[]
}

declare module '../../framework/ModuleDefine' {
  // Merged into the shared table of screen data, so that opening BattleUI is checked against this
  // type.
  interface ScreenData { BattleUI: BattleUIData | undefined }
}

/** The screen of one battle: the merge board, and the layers on which the day's fight takes place. */
export class BattleUI extends UIBase<BattleUIData> implements BattleBoard {
  // Layers

  /** Everything that zooms between the moves and the fight. */
  battleUIRootNode!: Node
  /** Between the land and everything that stands on it. */
  groundNode!: Node
  /** Over everything that stands there. */
  bannerNode!: Node
  /** Trembles at great moments. */
  shakeNode!: Node
  /** Rises when the board grows. */
  objectRootNode!: Node
  gridRootNode!: Node
  heroRootNode!: Node
  heroHpNode!: Node
  monsterRootNode!: Node
  damageRootNode!: Node
  blackHoleRootNode!: Node
  bossPathRootNode!: Node
  /** Above and below the roles. */
  upEffectNode!: Node
  lowEffectNode!: Node
  talkRootNode!: Node
  /** Takes all touches during a fight. */
  clickUINode!: Node

  /**
   * The prefabs are handed in when the screen is made; copies are created from them only when
   * needed.
   */
  gridPrefab!: Prefab
  heroViewPrefab!: Prefab
  blackHolePrefab!: Prefab
  bossPathPrefab!: Prefab
  addStepPrefab!: Prefab
  transitionPrefab!: Prefab
  talkPrefab!: Prefab

  battleGuideCtrl!: BattleGuideController
  gridCtrl!: BattleMapGridController
  /**
   * Holds the layout that the model and the ground drawer also use, so it has to be initialised
   * before them.
   */
  specialGridViewCtrl!: SpecialGridViewController

  // Parts

  battleField!: BattleField
  /**
   * Made anew by each onShow that has data. The parts below are constructed earlier, so they may
   * keep the screen but must not read the model in their constructors.
   */
  model!: BoardModel
  readonly cells = new BoardCells(this)
  readonly flow = new BoardFlow(this)
  readonly touch = new BoardTouch(this)
  readonly display = new BoardShow(this)
  readonly door = new FightDoor(this)
  /**
   * The picks, the flow and the effects must be declared above reactions, whose initialiser reads
   * their functions immediately.
   */
  private readonly picks = new BoardPicks(this)
  private readonly effects = new FightEffects(this)
  private readonly hooks = new FightHooks(this)
  readonly sounds = new FightSounds()
  private readonly bossEntrance = new BossEntrance(this)
  private readonly keeping = new KeepSequence(this)
  private typeIdList: readonly number[] = []
  /** The tutorial's next roles by column, as long as there are some. */
  private guideFill: number[][] | null = null

  // Opening

  override onShow(data?: BattleUIData): void {
    // Without data there is no battle to show, and everything stays as it was.
    if (!data) return
    const { stageType, stageId, tempData, mazeStageData } = data
    GameVars.audio.playMusicInBattle()
    this.clickUINode.active = false
    this.battleField = data.battleField
    this.typeIdList = data.typeIdList
    this.battleField.setBattleUI(this)
    // The order counts: the ground drawer and the model both take the layout that this call
    // prepares.
    this.specialGridViewCtrl.init(stageType, stageId)
    this.gridCtrl.init(this.specialGridViewCtrl)
    this.model = new BoardModel(this.specialGridViewCtrl.layout)
    // A saved board can change the kind of a cell, so it is restored before the squares and the
    // special cells are drawn from the layout. An empty list in tempData is not replaced by the
    // maze's list; it leads to a new board.
    this.fillBoard(tempData?.fightRoleList ?? mazeStageData?.fightRoleList ?? [])
    this.gridCtrl.createMap()
    for (const place of this.model.places()) this.specialGridViewCtrl.createSpecialGrid(this.cells.infoOf(place))
    // Needs the filled model and the battle field, whose AI manager makes the fighters.
    this.cells.createAllGrid()
    // With || a stored 0 counts as missing: 0 from the maze and 350 from tempData give 350.
    this.door.showHero(data.heroTypeId, mazeStageData?.heroHp || tempData?.heroHp || 0)
    this.door.updatePosition()
    // Set on the flow directly, since the setter below would also change its state when the editor
    // is off.
    this.flow.isSkillEditor = data.isSkillEditor ?? false
    this.flow.check()
    // The field is told last, when the model, the views and the hero are there.
    this.battleField.onBattleUIShow(data)
    // The land comes with the board: nobody sees the black behind it.
    completeLoads()
  }

  /** The tutorial's board, a saved one, or a new one. */
  private fillBoard(saved: readonly SavedCell[]): void {
    const { model } = this
    // The tutorial goes before a save, even if there is one.
    if (this.battleGuideCtrl.checkShowGuide()) {
      // The index in the flattened table is used as the place number, so the order of its entries
      // decides where each role stands.
      const groups = GuideDBData.GetGuideGridRoleConfig().flat()
      for (const [place, group] of groups.entries()) model.put(place, GuideDBData.getTypeId(group, this.typeIdList))
    } else if (saved.length > 0) {
      for (const cell of saved) this.restore(cell)
    } else {
      // Only empty places get a role, at the level the battle gives that type on entry.
      for (const place of model.places()) if (model.isEmpty(place)) this.addRole(place, this.getRandomTypeId())
    }
  }

  private restore({ gridX, gridY, girdTypeData, fightTypeId, fightLevel = 0 }: SavedCell): void {
    const place = placeAt(gridY, gridX)
    // The kind of the cell is set first, because isRoleCell below depends on it.
    if (girdTypeData) this.model.layout.set(place, girdTypeData)
    // A saved role whose type has no config any more is dropped, and its place is left empty here.
    const isKnown = fightTypeId !== undefined && DBData.getRoleConfigById(fightTypeId) !== null
    if (isKnown && this.model.layout.isRoleCell(place)) this.model.put(place, fightTypeId, fightLevel)
  }

  private addRole(place: number, typeId: number): void {
    this.model.put(place, typeId, this.battleField.getBattleGlobal().getRoleEnterFightLevel(typeId))
  }

  override update(dt: number): void {
    this.flow.update(dt)
  }

  get isSkillEditor(): boolean {
    return this.flow.isSkillEditor
  }

  /** Without matches and without steps, to try fighters. */
  set isSkillEditor(isOn: boolean) {
    this.flow.isSkillEditor = isOn
    // Leaving the editor puts the flow into Checking; entering it does not touch the state.
    if (!isOn) this.flow.state = HandleState.Checking
  }

  /**
   * Takes the column first, while createCloneRole below takes the row first. Repeated calls for
   * one position give the same cached object.
   */
  getGrideInfo(gridX: number, gridY: number): GridInfo { return this.cells.getGrideInfo(gridX, gridY) }
  /**
   * Rows count downwards while y grows upwards: a y of minus one and a half cells is row 1, and a
   * point just above the board is row -1.
   */
  getGridInfoByPos(x: number, y: number): GridInfo { return this.cells.getGridInfoByPos(x, y) }

  // New roles

  getRandomTypeId(): number {
    // Counts on a list with at least one type.
    return randomElement(this.battleField.random, this.typeIdList)!
  }

  /** The tutorial has roles of its own for each column, as long as they last. */
  getFillTypeId(column: number): number {
    if (!this.battleGuideCtrl.checkShowGuide()) return this.getRandomTypeId()
    // The lists are copied once, because shift takes entries out of them and would otherwise empty
    // the config itself. A column with [5, 8] gives group 5, then group 8, and random types after
    // that.
    this.guideFill ??= GuideDBData.GetGuideGridFillConfig().map((groups) => [...groups])
    const group = this.guideFill[column]?.shift()
    // Compared with undefined, so that a group 0 would still count as an entry.
    return group === undefined ? this.getRandomTypeId() : GuideDBData.getTypeId(group, this.typeIdList)
  }

  // The day

  startEnterFight(): void { this.door.startEnterFight() }
  onFightEnd(isRestart = false): void { this.door.onFightEnd(isRestart) }
  /**
   * A new day begins with the same check as the opening of the screen.
   */
  startNextDay(): void { this.flow.check() }
  onWinBoss(): void { this.keeping.onWinBoss() }
  showBossMovePath(x: number): void { this.door.showBossMovePath(x) }
  /**
   * Gives the form that restore reads back in.
   */
  getCurFightRoleList(): SavedCell[] { return this.model.toSave() }
  getRoleNumberByFightTypeId(fightTypeId: number): number { return freshRolesOf(this.model, fightTypeId).length }

  // What the fight shows

  /** Whoever comes later walks behind the others. */
  addMonsterNode(node: Node): void {
    this.monsterRootNode.insertChild(node, 0)
    // A node without a Monster is still added, but gets no entrance.
    const monster = node.get(Monster)
    if (monster?.isBoss) this.bossEntrance.leapOut(monster)
  }

  /**
   * Added at the end of the monsters' layer, so monsters that come later, inserted at the front,
   * stay behind it.
   */
  addBuletNode(node: Node): void { this.monsterRootNode.addChild(node) }
  addDamageEffectNode(node: Node): void {
    this.damageRootNode.addChild(node)
    // Without a DamageEffect on the node the sound is chosen for attack type 0.
    this.sounds.hit(node.get(DamageEffect)?.data.attackType ?? 0)
  }

  createBlackHole(isForBoss: boolean): Node {
    const hole = instantiate(this.blackHolePrefab)
    this.blackHoleRootNode.addChild(hole)
    // The hole is already in its layer when the boss's entrance takes it over.
    if (isForBoss) this.bossEntrance.openHole(hole)
    return hole
  }

  // Skills that reach the board

  createCloneRole(clone: CloneRole, row: number, column: number, effectId: number): void { this.hooks.createCloneRole(clone, row, column, effectId) }
  /**
   * Can give null, so the caller has to check before using the clone.
   */
  createCloneHero(typeId: number, position: Point): CloneHero | null { return this.hooks.createCloneHero(typeId, position) }
  getHitRoleList(places: readonly CellPlace[]): Role[] { return this.hooks.getHitRoleList(places) }
  checkNearRole(role: Role, groupId: number): boolean { return this.hooks.checkNearRole(role, groupId) }
  swallowRole(role: Role): void { this.hooks.swallowRole(role) }
  randomAllRolePosition(count: number, effectId: number): void { this.hooks.randomAllRolePosition(count, effectId) }
  randomSeckillRole(): void { this.hooks.randomSeckillRole() }

  // Notifications

  protected override readonly reactions = {
    [BattleNotification.BATTLE_GRID_ADD_ROW]: this.picks.addGridRow,
    [BattleNotification.RANDOM_ROLE_LEVEL_UP]: this.picks.upgradeRandomRole,
    [BattleNotification.GROUP_ROLE_LEVEL_UP]: this.picks.upgradeRoleGroup,
    [BattleNotification.ON_PROP_SELECT_UI_CLOSE]: this.picks.onPropSelectUIClose,
    [BattleNotification.PAUSE_FIGHT]: this.flow.pause,
    [BattleNotification.RESUME_FIGHT]: this.flow.resume,
    [BattleNotification.ADD_HIT_EFFECT_TO_BATTLE_UI]: this.effects.showHitEffect,
    [BattleNotification.ADD_MONSTER_DEAD_EFFECT_TO_BATTLE_UI]: this.effects.showMonsterDeadEffect,
    [BattleNotification.ADD_SKILL_EFFECT_TO_BATTLE_UI]: this.effects.addSkillEffect,
    [BattleNotification.SHOW_FIGHT_TALK_BUBBLE]: this.effects.showFightTalk,
    [BattleNotification.UPDATE_HERO_HP]: this.effects.showHeroHp,
    // Wrapped in a function because battleField is not set until onShow; reading it while this
    // table is built would fail.
    [BattleNotification.ON_HERO_REVIVE_RESULT]: (result: { isRevive: boolean }) => this.battleField.onHeroReviveResult(result),
  }
}
