/*
 * Carries out a picked prop by looking up its effect type in a table of handlers. Some handlers
 * change battle properties or heal the hero directly, while the role upgrades are sent as
 * notifications with the whole pick. PropController records the pick before it calls in here.
 */
import { BattleProperties, BattlePropEffectType } from '../../../common/battle/BattleConst'
import type { PropOffer } from '../../../common/battle/picks/offers'
import { AppFacade } from '../../framework/AppFacade'
import { BattleNotification } from '../BattleNotification'
import type { BattleGlobal } from '../field/BattleGlobal'

type Effect = (global: BattleGlobal, item: PropOffer, isAtStart: boolean) => void

/** What each kind of prop does when it is picked. */
const effects: Readonly<Record<BattlePropEffectType, Effect>> = {
  [BattlePropEffectType.Prop](global, { prop_id, propValue }, isAtStart) {
    global.changePropValue(prop_id, propValue)
    // The first day's steps have been given out already.
    const isLate = isAtStart && prop_id === BattleProperties.DayAddStep
    // A starting pick of 2 passes 2 to both properties; picked later, it changes DayAddStep alone.
    if (isLate) global.changePropValue(BattleProperties.Step, propValue)
  },
  [BattlePropEffectType.Upgrade_Random_Role](_global, item) {
    AppFacade.ins.sendNotification(BattleNotification.RANDOM_ROLE_LEVEL_UP, item)
  },
  [BattlePropEffectType.Upgrade_Role_Group](_global, item) {
    AppFacade.ins.sendNotification(BattleNotification.GROUP_ROLE_LEVEL_UP, item)
  },
  [BattlePropEffectType.Enter_Fight_Level](global, item) {
    AppFacade.ins.sendNotification(BattleNotification.GROUP_ROLE_LEVEL_UP, item)
    // OfferDrawer leaves out the role types in this list, so this effect is offered for each role
    // once in a battle.
    global.getRoleLevelUpTypeIdList().push(item.propValue)
  },
  [BattlePropEffectType.Recover_Hero_HP](global, { propValue }) {
    // Without a hero on the field the pick has no effect.
    global.getBattleField().getHero()?.recoverHp(propValue)
  },
  [BattlePropEffectType.Add_Hero_Max_HP](global, { propValue }) {
    global.changePropValue(BattleProperties.Hero_Max_HP_Plus, propValue)
    global.getBattleField().getHero()?.recoverHp(propValue)
  },
  [BattlePropEffectType.ADD_GRID_ROW](global, { propValue }, isAtStart) {
    global.changePropValue(BattleProperties.Row, propValue)
    global.updateRowNumber()
    // The flag is false for picks with which the battle begins, true for those made during it.
    AppFacade.ins.sendNotification(BattleNotification.BATTLE_GRID_ADD_ROW, !isAtStart)
  },
}

export function applyProp(global: BattleGlobal, item: PropOffer, isAtStart: boolean): void {
  // The Record type makes the compiler demand a handler for every effect type.
  effects[item.effect_type](global, item, isAtStart)
}
