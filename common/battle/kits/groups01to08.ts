import {
  attack, attackSpeed, bulletDamage, burn, burst, daze, freeze, grow, hold, inflict, innate, kit, learn, moreBullets,
  moreRange, pick, poison, power, repel, slow, splinter, stun, weaken, type Kit,
} from './kit'
import { When } from './when'

/** The roles of the lowest tier: four picks each, and a fifth that their cards never reach. */
export const firstKits = (): readonly Kit[] => [
  // The rooster
  kit(1,
    pick(1, 2, '火羽', '啄中的敌人会着火，灼烧造成{B1D}%伤害', inflict(burn(2, { mark: 1201001 }))),
    pick(2, 4, '添把柴', '火羽的灼烧伤害提高{E1BD}%', grow(1, { buffDamage: [2, 10] })),
    pick(3, 3, '趁热打铁', '敌人灼烧时，对它的伤害提高{BDM}%', power(35, { when: [When.burning] })),
    pick(4, 1, '打鸣', '清早一嗓子，攻击力提高{E1AP}%', learn(attack(3))),
    pick(5, 5, '余烬', '火羽的灼烧延长{E1BT1}秒', grow(5, { time: [1, 1.2], allBuffs: true }, { after: 1 })),
  ),
  // The skunk
  kit(2,
    pick(1, 2, '限量香水', '香得敌人中毒，造成{B1D}%伤害', inflict(poison(6))),
    pick(2, 1, '后调更浓', '限量香水的中毒伤害提高{E1BD}%', grow(1, { buffDamage: [120, 120] })),
    pick(3, 3, '捏住鼻子', '敌人中毒时，对它的伤害提高{BDM}%', power(15, { when: [When.poisoned] })),
    pick(4, 4, '再喷一下', '一次喷出两团香水', learn(moreBullets)),
    pick(5, 5, '留香持久', '限量香水的中毒伤害再提高{E1BD}%', grow(5, { buffDamage: [5, 6], allBuffs: true }, { after: 1 })),
  ),
  // The rabbit
  kit(3,
    pick(1, 2, '月光尘', '洒下月光让敌人虚弱，脚步慢{B1P2}%', inflict(weaken(2))),
    pick(2, 1, '胡萝卜早餐', '攻击速度提高{E1AP}%', learn(attackSpeed(15))),
    pick(3, 3, '专挑软的捏', '敌人虚弱时，对它的伤害提高{BDM}%', power(35, { when: [When.weak] })),
    pick(4, 4, '狡兔三窟', '身边转起三道月环', learn(moreBullets)),
    pick(5, 5, '月色不散', '月光尘的虚弱延长{E1BT1}秒', grow(1, { time: [1, 1.2] })),
  ),
  // The penguin
  kit(4,
    pick(1, 2, '请你吃冰棍', '攻击有$chance%几率冰冻敌人{B1T1}秒', inflict(freeze({ time: 1 }), { chance: 1 })),
    pick(2, 1, '再来一根', '请你吃冰棍的几率提高{E1SW}%', grow(1, { chance: [1, 2.4] })),
    pick(3, 3, '敲冰块', '敌人冰冻时，对它的伤害提高{BDM}%', power(300, { when: [When.frozen] })),
    pick(4, 4, '第二根半价', '一次扔出两根冰棍', learn(moreBullets)),
    pick(5, 5, '脚底打滑', '南极减速再加{E1BP2}%', grow(8, { buffProps: { 2005: [-2, -2.4] } })),
    innate(8, '南极减速%', '攻击使敌人减速{B1P2}%', inflict(slow(5))),
  ),
  // The pig
  kit(5,
    pick(1, 2, '猪突猛进', '攻击有$chance%几率撞晕敌人{B1T1}秒', inflict(stun(5, { mark: 1205001 }), { chance: 5 })),
    pick(2, 4, '再拱一下', '一次连拱两下', learn(moreBullets)),
    pick(3, 1, '吃饱就打', '攻击速度提高{E1AP}%', learn(attackSpeed(7))),
    pick(4, 3, '撒开蹄子', '冲得更远，能拱到更远的敌人', learn(moreRange)),
    pick(5, 5, '铁头功', '猪突猛进的几率提高{E1SW}%', grow(1, { chance: [5, 6] })),
  ),
  // The bat
  kit(6,
    pick(1, 2, '回声', '命中时荡开回声，旁边的敌人受到$damage%伤害', splinter(11, { flight: { radius: 35 } })),
    pick(2, 3, '浑水摸鱼', '敌人混乱时，对它的伤害提高{BDM}%', power(250, { when: [When.confused] })),
    pick(3, 1, '夜里精神', '攻击速度提高{E1AP}%', learn(attackSpeed(5))),
    pick(4, 4, '形影不离', '一次放出两道影子', learn(moreBullets)),
    pick(5, 5, '余音绕梁', '回声的伤害提高{E1SD}%', grow(11, { damage: [5, 12] }, { after: 1 })),
    bulletDamage(11, '回声', 5),
  ),
  // The ladybird
  kit(7,
    pick(1, 2, '七星火', '攻击点燃敌人，灼烧造成{B1D}%伤害', inflict(burn(7, { mark: 1207001 }))),
    pick(2, 3, '火星四溅', '命中时炸开火星，周围敌人受到$damage%伤害', burst(50, 5, { show: 1207002 })),
    pick(3, 4, '火上浇油', '敌人灼烧时，对它的伤害提高{BDM}%', power(20, { when: [When.burning] })),
    pick(4, 1, '红壳锃亮', '攻击力提高{E1AP}%', learn(attack(5))),
    pick(5, 5, '越溅越远', '火星四溅的范围变大', grow(2, { radius: [105, 115] })),
  ),
  // The dog
  kit(8,
    pick(1, 2, '叼住不放', '攻击有$chance%几率叼住敌人{B1T1}秒', inflict(hold({ mark: 1208001, time: 1 }), { chance: 1 })),
    pick(2, 1, '咬紧牙关', '叼住不放的几率提高{E1SW}%', grow(1, { chance: [20, 24] })),
    pick(3, 3, '歪头卖萌', '敌人冰冻时，再让它麻痹{B1T1}秒', inflict(daze({ group: 8 }), { when: [When.frozen] })),
    pick(4, 4, '按住就打', '敌人被禁锢时，对它的伤害提高{BDM}%', power(300, { when: [When.imprisoned] })),
    pick(5, 5, '臭的走开', '敌人中毒时，有$chance%几率把它顶退一格', repel(11, { when: [When.poisoned], second: { chance: 21 } })),
  ),
]
