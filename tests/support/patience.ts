import { availableParallelism, loadavg } from 'node:os'

/**
 * Milliseconds within which a thing that a test waits for must happen. Who looks on wants to know soon that it does not;
 * a machine that is busy with other things needs longer, as much as its cores are asked for. PATIENCE=60 gives it as many seconds.
 */
export function patience(): number {
  return Number(process.env['PATIENCE'] ?? 10 * (1 + loadavg()[0] / availableParallelism())) * 1000
}
