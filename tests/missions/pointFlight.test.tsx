/*
 * Runs a flight of points on a bare stage and records every number that it reports.
 */
import { expect, test } from 'vitest'
import { part } from '../../src/engine/jsxRuntime'
import { PointFlight } from '../../src/missions/rows/PointFlight'
import { run, stage } from '../support/stage'

test('claimed points are counted as they arrive, also those that the server grants while others fly', () => {
  const counts: number[] = []
  const flight = part(PointFlight, { frame: 'points', onCount: (points) => counts.push(points) })
  stage(<node parts={[flight]} />)
  flight.setPoints(0)
  flight.prepare({ x: 100, y: -500 })
  flight.setPoints(30, true)
  // The 30 points are held back until the flight starts.
  expect(counts).toEqual([0])
  flight.fly()
  run(0.5)
  flight.setPoints(60, true)
  run(1)
  // More than two reports show that the number climbed and did not jump to 60.
  expect([counts.at(-1), counts.length > 2]).toEqual([60, true])
})
