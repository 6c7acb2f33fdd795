import type { WaveRow } from '../../../common/stages/waveRow'

/** The factor of monsters' hit points: one for the days up to each boss day. After the last one it is the first again. */
export function stageHpFactor(stage: WaveRow | undefined, day: number): number {
  if (!stage || stage.day_is_boss.length === 0) return 1
  const index = stage.day_is_boss.findIndex((bossDay) => bossDay >= day)
  return stage.hp_mul_list[Math.max(0, index)] || 1
}
