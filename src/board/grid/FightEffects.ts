import { BattleConfig } from '../../../common/battle/BattleConst'
import { ObjectPoolManager } from '../../battle/field/ObjectPoolManager'
import { HPView } from '../../battle/fighters/HPView'
import type { Monster } from '../../battle/fighters/Monster'
import { EffectManager } from '../../effects/EffectManager'
import { takeBody } from '../../effects/fallenMonster'
import type { Node, Point } from '../../engine/Node'
import type { BattleUI } from './BattleUI'
import { TalkBubble } from './TalkBubble'

const { BATTLE_GRID_SIZE: CELL, BATTLE_COLUMN_NUMBER: COLUMNS } = BattleConfig

const SLOW_MOTION = 0.3
/** Seconds until a boss bursts. */
const BURST_TIME = 0.33

/** What fighters ask the board to show. */
export class FightEffects {
  constructor(private readonly ui: BattleUI) {}

  /** Low on the body: whoever is struck keeps his face. */
  readonly showHitEffect = ({ targetId, hit_effect_id }: { targetId: number; hit_effect_id: number }): void => {
    const target = this.ui.battleField.getAIManager().getFighter(targetId)
    if (target) EffectManager.ins.createEffect(hit_effect_id, this.ui.upEffectNode, target.rootNode.toWorld(0, -target.bodyHeight * 0.3))
  }

  /** The monster itself has gone: its picture swells and bursts, that of a fallen boss in slow motion. */
  readonly showMonsterDeadEffect = (monster: Monster): void => {
    const { rootNode, data, bodyHeight } = monster
    if (monster.isDead) this.ui.sounds.kill()
    const effect = EffectManager.ins.createEffect(BattleConfig.MONSTER_DEAD_EFFECT_ID, this.ui.monsterRootNode, rootNode.toWorld())
    if (!effect) return
    const scale = Math.max(1, bodyHeight / CELL)
    effect.node.scale *= scale
    if (effect.effNode) takeBody(effect.effNode, data.show_prefab, data.group_id, scale)
    if (!monster.isBoss || !monster.isDead) return
    effect.speed = SLOW_MOTION
    const place = { x: rootNode.x, y: rootNode.y }
    this.ui.scheduleOnce(() => this.ui.display.celebrateAt(place), BURST_TIME)
  }

  /** What has no place of its own is seen over the middle of the board. */
  readonly addSkillEffect = ({ effectId, worldPosition }: { effectId: number; worldPosition?: Point }): void => {
    const { upEffectNode, model } = this.ui
    const place = worldPosition ?? upEffectNode.toWorld((CELL * COLUMNS) / 2, (-CELL * model.rowNumber) / 2)
    EffectManager.ins.createEffect(effectId, upEffectNode, place)
  }

  /** A bubble of a role speaks by itself, the hero's gets its text here. */
  readonly showFightTalk = ({ talkNode, talkText = '', worldPosition }: { talkNode?: Node; talkText?: string; worldPosition?: Point }): void => {
    const { talkRootNode, talkPrefab } = this.ui
    if (talkNode) {
      talkRootNode.addChild(talkNode)
      return
    }
    const pools = ObjectPoolManager.getInstance()
    const node = pools.getFightTalkNode(talkPrefab)
    talkRootNode.addChild(node)
    if (worldPosition) {
      const { x, y } = talkRootNode.toLocal(worldPosition.x, worldPosition.y)
      node.setPosition(x, y)
    }
    node.get(TalkBubble)?.say(talkText, null, () => pools.recycleFightTalkNode(node))
  }

  readonly showHeroHp = ({ cur, total }: { cur: number; total: number }): void => {
    this.ui.heroHpNode.get(HPView)?.showHp(cur, total)
  }
}
