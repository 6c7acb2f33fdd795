/** What a fight tells of itself: who came, who was hit how hard, who died, what was picked, which day began. */
export type FightEventKind = 'spawn' | 'hit' | 'death' | 'pick' | 'day'

/** `subject` is a group, a pick or a day; `step` counts within the day's fight. */
export type FightListener = (step: number, kind: FightEventKind, subject: number, amount: number) => void
