/*
 * Checks that TextPage hands out the gaps that texts leave behind, and joins neighbouring gaps
 * again.
 */
import { expect, test, vi } from 'vitest'

// The library looks at the browser as soon as it is loaded.
vi.stubGlobal('navigator', { userAgent: '' })
const { TextPage } = await import('../../src/render/TextPage')

test('where a wide text was, there is room for narrow ones, and after them for a wide one', () => {
  const page = new TextPage(100, 8)
  const wide = page.take(60, 8)!
  page.take(40, 8)
  page.giveBack(wide)
  const narrow = [page.take(20, 8), page.take(30, 8), page.take(10, 8)]
  expect(narrow.map((slot) => slot?.left)).toEqual([0, 20, 50])
  // 20 + 30 + 10 fill the gap of 60, and the other 40 are still taken.
  expect(page.take(1, 8)).toBeNull()
  // The middle one comes back first, so gaps have to join on either side for 60 to fit again.
  for (const index of [1, 0, 2]) page.giveBack(narrow[index]!)
  expect(page.take(60, 8)?.left).toBe(0)
})
