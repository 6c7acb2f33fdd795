/*
 * Moves a fake server clock by hand and reads the countdown's label after a short run, so the text
 * must follow the clock and not the frames that pass.
 */
import { expect, test } from 'vitest'
import { services } from '../../src/framework/services'
import { type Countdown, TimeLeft } from '../../src/ui'
import { Label } from '../../src/engine/visuals'
import { run, stage } from '../support/stage'

test('a countdown follows the jumps of the server\'s clock and tells of its end once', () => {
  let now = 1000
  services.serverTime = () => now
  let countdown!: Countdown
  const ends: number[] = []
  const node = TimeLeft({ ref: (self) => (countdown = self), onEnd: () => ends.push(now) })
  stage(node)
  const after = (seconds: number) => {
    now += seconds
    run(0.1)
    return node.get(Label)!.text
  }
  countdown.countTo(1000 + 3725)
  // 3725 seconds are 1 h, 2 min and 5 s. A rest of half a second is rounded up to 00:00:01, and at
  // zero the text is empty. The 9 seconds after that report no second end.
  expect([after(0), after(1), after(3600), after(123.5), after(0.5), after(9)]).toEqual(['01:02:05', '01:02:04', '00:02:04', '00:00:01', '', ''])
  expect(ends).toEqual([4725])

  // An end that already lies in the past clears the text without calling onEnd.
  countdown.countTo(0)
  expect([after(1), ends.length]).toEqual(['', 1])
})
