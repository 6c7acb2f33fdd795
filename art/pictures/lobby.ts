/*
 * Composes the pictures of the hall, its letters, the sign-in days, the ranking boards and the
 * idle camp out of SVG text. Shapes are strings joined with +, and what is joined later is painted
 * over what came before, so the order of the terms is the stacking. A finished string goes through
 * drawing with its size and then through picture with its path. The three exported functions take
 * no arguments and do not depend on one another; letters and signIn feed only lobbyPictures.
 */
import { box, circle, drawing, gradient, icon, path, picture, star, text, type Picture } from '../draw'
import { palette as c } from '../palette'

/** A tick with a light line around it. */
const tick = path('M34 56L45 67L66 42', { fill: 'none', edge: c.white, line: 17 }) + path('M34 56L45 67L66 42', { fill: 'none', edge: c.greenDark, line: 9 })

/** Blue: a red disc would count news. */
const seven = circle(56, 56, 19, { fill: c.blueDark, edge: c.white, line: 3 }) + text('7', 56, 66, 27, { fill: c.white })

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

/**
 * The flap and the folds of the closed letter repeat #c98a3c and the width 4 by hand, so a new
 * edge here has to be copied there.
 */
const envelope = { fill: '#ffe3a3', edge: '#c98a3c', line: 4 }
/**
 * For the sheet that looks out of the opened letter; the surface ui/mail/paper has colours of its
 * own.
 */
const paper = { fill: '#fffdf6', edge: '#d8b888', line: 3 }

function letters(): Picture[] {
  const sealed = box(2, 10, 92, 68, 8, envelope) + path('M6 74L38 42M90 74L58 42', { fill: 'none', edge: '#c98a3c', line: 4 })
    + path('M5 14L48 54L91 14', { fill: '#ffedc2', edge: '#c98a3c', line: 4 })
    + circle(48, 50, 14, { fill: c.redDark, edge: c.redEdge, line: 3 }) + path('M48 57L41 50A4 4 0 0 1 48 45A4 4 0 0 1 55 50Z', { fill: c.white })
  // The sheet is painted between the back and the front of the envelope, so the front hides its
  // lower part: the sheet reaches down to 68, while the front's rim dips from 36 at the sides to
  // 64 in the middle.
  const opened = path('M4 34L48 4L92 34V80H4Z', { fill: '#d9bd86', edge: '#b4935a', line: 4 }) + box(16, 8, 64, 60, 5, paper)
    + path('M26 22H70M26 32H70M26 42H56', { fill: 'none', edge: '#d8c39c', line: 4 })
    + path('M4 36L48 64L92 36V82H4Z', { fill: '#ecd5a6', edge: '#b4935a', line: 4 })
  // Both stripes measure 18 across with gaps of 10, so the pattern repeats after 28 and fits twice
  // into 56. At the foot red covers 0 to 18 and blue 28 to 46, and a next copy starts at 56 after
  // the same gap of 10.
  const stripes = path('M0 12L8 0H26L18 12Z', { fill: '#ff8a78' }) + path('M28 12L36 0H54L46 12Z', { fill: '#6bb8ff' })
  const sideStripes = path('M0 0L12 8V26L0 18Z', { fill: '#6bb8ff' }) + path('M0 28L12 36V54L0 46Z', { fill: '#ff8a78' })
  // Discs centred on the stamp's edges look like holes on ui/mail/paper because they share its
  // colour, #fffef8; change both together. Nine sit along the top and the foot, at 6, 18 and so on
  // to 102, and ten down each side, from 10 to 118.
  const teeth = Array.from({ length: 9 }, (_, index) => index * 12 + 6).map((at) => circle(at, 2, 3.5, { fill: '#fffef8' }) + circle(at, 126, 3.5, { fill: '#fffef8' })).join('')
    + Array.from({ length: 10 }, (_, index) => index * 12 + 10).map((at) => circle(2, at, 3.5, { fill: '#fffef8' }) + circle(106, at, 3.5, { fill: '#fffef8' })).join('')
  const stamp = box(2, 2, 104, 124, 2, { fill: '#f3dfae' }) + teeth
    + `<defs>${gradient('air', '#8fd2ff', '#d6f0ff')}</defs><rect x="12" y="12" width="84" height="104" fill="url(#air)"/>`
    + path('M12 96Q40 74 96 92V116H12Z', { fill: '#8fd06a' }) + icon('dove', 20, 24, 68)
  const ink = { fill: 'none', edge: '#c98f7c', line: 4 }
  // The waves begin at x 96, just where the outer ring ends: centre 50 plus radius 46.
  const postmark = circle(50, 50, 46, ink) + circle(50, 50, 32, ink) + path(star(50, 50, 16, 7, 5), { fill: '#c98f7c' })
    + path('M96 30Q112 18 128 30T160 28M98 48Q114 36 130 48T164 46M96 66Q112 54 128 66T160 64', ink)
  return [
    picture('ui/mail/sealed', drawing(96, 86, sealed)),
    picture('ui/mail/opened', drawing(96, 86, opened)),
    picture('ui/mail/paper', drawing(72, 72, box(0, 4, 72, 68, 18, { fill: '#e3bd80' }) + box(0, 0, 72, 68, 18, { fill: '#fffef8' })), [24, 24, 24, 28]),
    // Side by side around the paper.
    picture('ui/mail/stripes', drawing(56, 12, stripes, { solid: true })),
    picture('ui/mail/side_stripes', drawing(12, 56, sideStripes, { solid: true })),
    picture('ui/mail/stamp', drawing(108, 128, stamp)),
    picture('ui/mail/postmark', drawing(168, 100, postmark)),
  ]
}

/** The days of the sign-in. */
function signIn(): Picture[] {
  // The coloured head starts 4 in from the face and is rounded by 16, which is the face's 20 less
  // those 4, so the two curves run side by side.
  const day = (face: string, head: string, edge: string, shade: string) => box(0, 4, 72, 92, 20, { fill: shade }) + box(0, 0, 72, 90, 20, { fill: face, edge, line: 4 })
    + `<path d="M4 44V20A16 16 0 0 1 20 4H52A16 16 0 0 1 68 20V44Z" fill="${head}"/>`
  const today = box(0, 4, 72, 92, 20, { fill: c.orangeEdge }) + `<defs>${gradient('face', '#ffc05a', c.orange)}</defs>` + box(0, 0, 72, 90, 20, { fill: 'url(#face)', edge: c.orangeDark, line: 4 })
  const prize = `<defs>${gradient('face', '#fff1b0', '#ffc93c')}</defs>` + box(0, 6, 96, 90, 24, { fill: c.goldEdge }) + box(0, 0, 96, 90, 24, { fill: 'url(#face)', edge: c.goldDark, line: 6 })
  // The numbers fit if read as left, top, right and bottom borders: 50 clears the head, which ends
  // at 44, and 50 + 30 leaves 16 of the 96 in between. The veil has no head and needs only 30
  // above.
  return [
    picture('ui/sign/day', drawing(72, 96, day('#fffaf0', '#f4d9a6', '#e0b26a', '#c98d44')), [24, 50, 24, 30]),
    picture('ui/sign/today', drawing(72, 96, today), [24, 50, 24, 30]),
    picture('ui/sign/prize', drawing(96, 96, prize), [32, 32, 32, 36]),
    picture('ui/sign/veil', drawing(72, 96, box(0, 0, 72, 96, 20, { fill: '#f3e3c6', opacity: 0.72 })), [24, 30, 24, 30]),
  ]
}

/** What the buttons of the hall and the screens behind them are drawn with. */
export function lobbyPictures(): Picture[] {
  const arrow = (outline: string) => box(0, 0, 76, 34, 17, { fill: c.cream, edge: c.creamEdge, line: 4 }) + path(outline, { fill: 'none', edge: c.wood, line: 6 })
  // The keys of the table become paths, such as icon/hall/sign, so renaming a key renames its
  // picture. Signs have to stay within 78 by 78: the cherries at 42 with size 36 just reach the
  // edge.
  return [
    ...Object.entries(buttons).map(([name, svg]) => picture(`icon/hall/${name}`, drawing(78, 78, svg))),
    // A strip of pale glass.
    picture('ui/strip', drawing(72, 72, box(0, 0, 72, 72, 24, { fill: c.white, opacity: 0.42 }) + box(0, 0, 72, 72, 24, { fill: 'none', edge: '#ffffffb0', line: 3 })), [28, 28, 28, 28]),
    picture('ui/fold_up', drawing(76, 34, arrow('M28 21L38 13L48 21'))),
    picture('ui/fold_down', drawing(76, 34, arrow('M28 13L38 21L48 13'))),
    ...letters(),
    ...signIn(),
  ]
}

/** The boards: medals, the steps of the first three, and their rows among the awards. */
export function rankPictures(): Picture[] {
  const medals = [['#ffd54a', '#f0a010', '#a86a08'], ['#e3e9ee', '#aab8c2', '#66757f'], ['#f0b078', '#c97b3a', '#84491a']] as const
  // The order of the rows is the place: index 0 gives medal1, step1 and row1, so moving a row
  // hands its colours to another rank.
  return medals.flatMap(([light, face, edge], index) => {
    const place = String(index + 1)
    // The ribbons reach down to 34 and the disc starts at 27, so the disc has to be painted after
    // them to hide their ends.
    const ribbon = path('M18 4L34 4L40 30L24 34Z', { fill: '#e0574a', edge: '#96352d', line: 3 }) + path('M62 4L46 4L40 30L56 34Z', { fill: '#4aa3ff', edge: '#2469b8', line: 3 })
    const medal = ribbon + circle(40, 54, 27, { fill: face, edge, line: 4 }) + circle(40, 54, 19, { fill: light }) + text(place, 40, 65, 30, { fill: '#ffffff', edge, line: 5 })
    const step = `<defs>${gradient('face', light, face)}</defs>` + box(0, 0, 176, 96, 14, { fill: 'url(#face)', edge, line: 4 })
    const row = box(0, 3, 72, 69, 18, { fill: edge, opacity: 0.5 }) + box(0, 0, 72, 69, 18, { fill: '#fffaf0', edge: face, line: 5 }) + box(5, 5, 62, 59, 14, { fill: light, opacity: 0.4 })
    return [
      picture(`rank/medal${place}`, drawing(80, 86, medal)),
      picture(`rank/step${place}`, drawing(176, 96, step)),
      picture(`rank/row${place}`, drawing(72, 72, row), [26, 26, 26, 28]),
    ]
  })
}

/** Where the player's company rests while he is away. */
export function idlePictures(): Picture[] {
  return [picture('idle/camp', drawing(200, 170, icon('camping', 20, 10, 150) + icon('coin', 4, 116, 44) + icon('coin', 142, 112, 50) + icon('zzz', 140, 4, 50)))]
}
