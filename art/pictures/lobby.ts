import { box, circle, drawing, icon, path, picture, text, type Picture } from '../draw'
import { palette as c } from '../palette'

/** A tick with a light line around it. */
const tick = path('M34 56L45 67L66 42', { fill: 'none', edge: c.white, line: 17 }) + path('M34 56L45 67L66 42', { fill: 'none', edge: c.greenDark, line: 9 })

const seven = circle(56, 56, 19, { fill: c.redDark, edge: c.white, line: 3 }) + text('7', 56, 66, 27, { fill: c.white })

/** The signs on the hall's buttons: a thing, and what it is about. */
const buttons: Record<string, string> = {
  sign: icon('calendar', 2, 2, 66) + tick,
  seven: icon('scroll', 0, 2, 70) + seven,
  task: icon('clipboard', 2, 2, 70) + icon('crayon', 38, 36, 38),
  pass: icon('ticket', 4, 18, 60, { turn: -14 }) + icon('crown', 28, 2, 46, { turn: 10 }),
  more: icon('toolbox', 4, 6, 70),
  first_recharge: icon('red-envelope', 6, 2, 60) + icon('gem-stone', 36, 34, 42),
  month_card: icon('spiral-calendar', 4, 4, 64) + icon('crown', 36, 32, 42),
  skip_ad: icon('television', 2, 4, 64) + icon('prohibited', 38, 36, 40),
  idle: icon('money-bag', 2, 12, 62) + icon('zzz', 40, 0, 38),
  online: icon('alarm-clock', 2, 2, 62) + icon('wrapped-gift', 38, 36, 40),
  daily_recharge: icon('credit-card', 2, 6, 64) + icon('gem-stone', 36, 34, 42),
  activity: icon('party-popper', 4, 4, 70),
  fruit: icon('slot-machine', 2, 4, 66) + icon('cherries', 42, 40, 36),
  piggy: icon('pig', 0, 10, 68) + icon('coin', 28, 0, 32),
  rank: icon('trophy', 6, 4, 68),
}

/** What the buttons of the hall and the screens behind them are drawn with. */
export function lobbyPictures(): Picture[] {
  const arrow = (outline: string) => box(0, 0, 76, 34, 17, { fill: c.cream, edge: c.creamEdge, line: 4 }) + path(outline, { fill: 'none', edge: c.wood, line: 6 })
  return [
    ...Object.entries(buttons).map(([name, svg]) => picture(`icon/hall/${name}`, drawing(78, 78, svg))),
    // A strip of pale glass.
    picture('ui/strip', drawing(72, 72, box(0, 0, 72, 72, 24, { fill: c.white, opacity: 0.42 }) + box(0, 0, 72, 72, 24, { fill: 'none', edge: '#ffffffb0', line: 3 })), [28, 28, 28, 28]),
    picture('ui/fold_up', drawing(76, 34, arrow('M28 21L38 13L48 21'))),
    picture('ui/fold_down', drawing(76, 34, arrow('M28 13L38 21L48 13'))),
  ]
}
