/*
 * Two mock row makers count their own calls, which shows when rows get built: at the first read of
 * config or during makeRowsAhead, and not again afterwards.
 */
import { expect, test, vi } from 'vitest'
import { makeRowsAhead, makeTable } from '../../common/table'

test('computed rows are made when they are asked for, or before, and only once', () => {
  const [first, second] = [vi.fn(() => [{ id: 1 }]), vi.fn(() => [{ id: 2 }])]
  const table = makeTable('First', first)
  makeTable('Second', second)
  expect(first).not.toHaveBeenCalled()
  const rows = table.config
  expect(second).not.toHaveBeenCalled()
  makeRowsAhead()
  expect(second).toHaveBeenCalledOnce()
  expect(table.config).toBe(rows)
  expect(first).toHaveBeenCalledOnce()
})
