/*
 * Keeps the world boss screen in step with the server by question and answer. onShow asks at once,
 * and askAgain repeats the question while the player can see the screen. The answer is kept in
 * WorldBossData; its news runs onBossNews, then updataInfo, which redraws health, figure, awards
 * and village from there. News of the bag or the user redraws just the button or the damage total.
 * The fields marked with ! must be filled before onShow runs.
 */
import { UserPropIds } from '../../../common/account/UserConst'
import { DBData } from '../../../common/DBData'
import { figureFolder } from '../../../common/figureFolder'
import { BagItemIdx } from '../../../common/inventory/BagConst'
import { ItemTypeId } from '../../../common/inventory/ItemConst'
import { RecommendItemSceneID } from '../../../common/inventory/RecommendItemConst'
import { getPrefabName, getRolePrefabPath } from '../../../common/prefabPaths'
import { StageType } from '../../../common/stages/StageConst'
import { LoginNotification } from '../../account/login/LoginConst'
import { UserData } from '../../account/UserData'
import { UserNotification } from '../../account/UserNotification'
import type { HPView } from '../../battle/fighters/HPView'
import { tellChange } from '../../engine/lastChange'
import type { Node } from '../../engine/Node'
import { pictureSize } from '../../engine/pictures'
import { platform } from '../../engine/platform'
import { stopTweens, tween } from '../../engine/tween'
import type { Label, Sprite } from '../../engine/visuals'
import { GameUtils } from '../../framework/GameUtils'
import type { CustomLayout } from '../../framework/lists/CustomLayout'
import type { LoadHeroPrefab } from '../../framework/LoadHeroPrefab'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIContainerType } from '../../framework/UIContainer'
import { UIEffectHelper } from '../../framework/UIEffectHelper'
import { UIManager } from '../../framework/UIManager'
import { BagData } from '../../inventory/BagData'
import { BagNotification } from '../../inventory/BagNotification'
import { CardData } from '../../inventory/CardData'
import type { Reward } from '../../inventory/rewards/RewardItem'
import { GameNetWork } from '../../net/GameNetWork'
import { ModeUI } from '../frame/ModeUI'
import { canPayStage } from '../stageCost'
import { StageData } from '../StageData'
import { StageManager } from '../StageManager'
import { WorldBossData } from './WorldBossData'
import { WorldBossDBData } from './WorldBossDBData'
import { WorldBossNetMsg } from './WorldBossNetMsg'
import { WorldBossNotification } from './WorldBossNotification'

const { WorldBoss } = StageType
const HELP_ID = 5
/** Seconds between two questions to the server. */
const NEWS_TIME = 5
const BOSS_SCALE = 1.7
/** Seconds in which the pale end of the bar follows. */
const TRAIL_TIME = 0.8
/** The light over the village while the boss is there, and after. */
const evening = 0xd9b9a6
/**
 * White leaves the pictures in their own colours.
 */
const daylight = 0xffffff

/** The boss whom all players fight together. */
export class WorldBossUI extends ModeUI {
  btnFigthNode!: Node
  hpTxt!: Label
  levelTxt!: Label
  damageNumTxt!: Label
  redPointFightNode!: Node
  hPView!: HPView
  monsterLoader!: LoadHeroPrefab
  awardList!: CustomLayout<Reward>
  /** The player's roles, before the boss. */
  readonly companions: LoadHeroPrefab[] = []
  /** What burns, and the dark sky, while the boss is there. */
  readonly invasion: Node[] = []
  /** What the light falls on. */
  readonly village: Sprite[] = []
  /** Shows what the boss has just lost. */
  trail!: { progress: number }
  /**
   * Id of the boss in the last news; 0 before the first, so that an answer about boss 1 already
   * counts as a change.
   */
  private shownBoss = 0

  /**
   * Later keys win: an event that frameReactions also names runs the handler given further down.
   */
  protected override readonly reactions = {
    ...this.frameReactions,
    [WorldBossNotification.ON_WORLD_BOSS_DATA]: this.onBossNews,
    // What was asked while the connection was lost has not arrived.
    [LoginNotification.GS_LOGIN_SUCCESS]: () => WorldBossNetMsg.GetInstance().sendWordBossData(),
    ...this.onStageNews(WorldBoss, this.updataInfo),
    [BagNotification.ON_BAG_ITEMS_UPDATE]: this.updateBtn,
    [UserNotification.ON_USER_DATA_UPDATE]: this.setTotalDamage,
  }

  /** The boss comes with the server's answer. */
  override onShow(): void {
    WorldBossNetMsg.GetInstance().sendWordBossData()
    // askAgain is an arrow function, so it keeps its this when the timer calls it.
    this.schedule(this.askAgain, NEWS_TIME)
    // Damage and roles come from data the client holds, so they are drawn without waiting for the
    // answer.
    this.setTotalDamage()
    this.showCompanions()
    this.showFrame({ typeID: ItemTypeId.WORLD_BOSS_TICKET, recommendItemSceneID: RecommendItemSceneID.AddWorldBossTicket })
  }

  /** Others wound him, too, and the next one may come: asks while the player sees him, and waits for nothing else. */
  private readonly askAgain = (): void => {
    // A turn that fails a test below is dropped, not queued; the next turn tests afresh.
    const network = GameNetWork.GetInstance()
    const isSeen = UIManager.isOnTop(this) && !platform.isHidden()
    if (isSeen && network.checkInGame(false) && !network.isAnswerDue) WorldBossNetMsg.GetInstance().sendWordBossData()
  }

  /**
   * Less health on the same boss only redraws; a new id, such as 3 after 2, also calls tellChange.
   */
  private onBossNews(): void {
    const boss = WorldBossData.GetInstance().getCurId()
    // Whoever pays for a fight has seen with whom.
    if (boss !== this.shownBoss) tellChange()
    // Set after the comparison, which would otherwise never find a difference.
    this.shownBoss = boss
    this.updataInfo()
  }

  private updataInfo(): void {
    const boss = WorldBossData.GetInstance()
    const max = boss.getMaxHp()
    // Keeps the share between 0 and 1 whatever the server sends: 300 of 1200 gives 0.25 and
    // "25.00%". While no boss is there, max is 1, so the division still holds.
    const hp = Math.max(0, Math.min(boss.getCurHp(), max))
    // In the waiting time the id lies past the table. With 10 as the last id, 11 becomes 10, and
    // name and awards stay those of the last boss, as his figure does.
    const id = Math.min(boss.getCurId(), WorldBossDBData.GetWorldBossMaxId())
    this.hPView.showHp(hp, max)
    this.hpTxt.text = `${((hp / max) * 100).toFixed(2)}%`
    // News can come while the trail still moves; without this, two tweens would pull at the same
    // progress.
    stopTweens(this.trail)
    tween(this.trail, { to: { progress: hp / max }, time: TRAIL_TIME, ease: 'smooth' })
    // Tests the amount, not the text: 1 of 1000000 reads "0.00%", yet the boss still lives and
    // moves.
    this.showMonster(boss.getMonsterPrefabName(), hp > 0)
    this.levelTxt.text = DBData.getStageConfig(WorldBoss)?.get(id)?.name ?? ''
    this.awardList.setDataList(StageData.GetInstance().getStageSettlementAward(WorldBoss, id, true))
    for (const node of this.invasion) node.active = !boss.isWaiting()
    for (const sprite of this.village) sprite.color = boss.isWaiting() ? daylight : evening
    this.updateBtn()
  }

  /** He stands behind the hill, however tall he is. */
  private showMonster(prefabName: string, isAlive: boolean): void {
    // A picture of unknown size counts as 0 high, which leaves the loader at y 0.
    const { height = 0 } = pictureSize(figureFolder + prefabName) ?? {}
    // Half the scaled height: a picture 400 high gives 400 * 1.7 / 2 = 340, which brings the feet
    // of a figure drawn about its middle to 0.
    this.monsterLoader.node.y = (height * BOSS_SCALE) / 2
    this.monsterLoader.init({ prefabName, scale: { x: BOSS_SCALE, y: BOSS_SCALE }, isPlay: isAlive, isGray: !isAlive })
  }

  /**
   * The grey is only a sign; onClickFight tests isWaiting for itself. The red dot needs both a
   * boss and the means to pay.
   */
  private updateBtn(): void {
    const isWaiting = WorldBossData.GetInstance().isWaiting()
    UIEffectHelper.SetSpriteGray(this.btnFigthNode, isWaiting)
    this.redPointFightNode.active = !isWaiting && canPayStage(WorldBoss)
  }

  private setTotalDamage(): void {
    this.damageNumTxt.text = GameUtils.FormatNumber(UserData.GetInstance().getUserPropValue(UserPropIds.world_boss_total_damage))
  }

  private showCompanions(): void {
    const roles = CardData.GetInstance().getFightRoleCardList()
    // A place without a role is looked up as -1. Where no card is found, the parent is hidden, and
    // the shadow goes with the figure.
    this.companions.forEach((loader, slot) => {
      const card = BagData.GetInstance().getItem(roles[slot] ?? -1)
      loader.node.parent!.active = card !== undefined
      if (card) loader.init({ prefabName: getPrefabName(getRolePrefabPath(card[BagItemIdx.group_id], 0)), isPlay: true })
    })
  }

  // Buttons

  onClickFight(): void {
    // Once waiting is ruled out, the id lies within the table and needs no cap as in updataInfo.
    const boss = WorldBossData.GetInstance()
    if (boss.isWaiting()) GameUtils.PopCenterTips('等待领主刷新')
    else StageManager.GetInstance().startFight(WorldBoss, boss.getCurId())
  }

  onClickOpenHelp(): void {
    UIManager.open(ModuleDefine.HelpUI, UIContainerType.popUIType, { helpID: HELP_ID })
  }
}
