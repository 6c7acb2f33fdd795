/*
 * Checks when CardMemory brings a page to the graphics card, and when it lets one go again to make
 * room for texts. No real picture is decoded and nothing is drawn: decoding yields a fake picture
 * at once, and texts take as many bytes as `texts.bytes` says. The tests share that number and
 * `close`, so the later ones set the number anew and clear the calls before they count them.
 */
import { expect, test, vi } from 'vitest'

// The library looks at the browser as soon as it is loaded.
vi.stubGlobal('navigator', { userAgent: '' })
const texts = vi.hoisted(() => ({ bytes: 0 }))
vi.mock('../../src/render/textPictures', () => ({ textBytes: () => texts.bytes }))
const close = vi.hoisted(() => vi.fn())
vi.mock('../../src/render/decodePicture', () => ({ decodePicture: () => Promise.resolve({ width: 2000, height: 1000, close }) }))
const { CardMemory } = await import('../../src/render/CardMemory')
const { NodeView } = await import('../../src/render/NodeView')
const { Page } = await import('../../src/render/Page')

/**
 * Every name gives a function that returns nothing, save NO_ERROR, which is undefined: code that
 * compares an error code with it finds no error.
 */
const gl = new Proxy({}, { get: (_, name) => (name === 'NO_ERROR' ? undefined : () => {}) })
const renderer = { gl, context: {}, texture: { bindSource() {} } } as unknown as ConstructorParameters<typeof CardMemory>[0]

function makePage(): InstanceType<typeof Page> {
  const page = new Page({ image: '', bytes: 0, width: 2000, height: 1000 }, [])
  page.isOnDevice = true
  return page
}

test('when texts take the room of a page, nothing goes on drawing from it', async () => {
  const tellChange = vi.fn()
  const memory = new CardMemory(renderer, tellChange)
  const page = makePage()
  await memory.bring([page])
  memory.lacksPagesOf(new NodeView())
  expect(page.isHere).toBe(true)

  texts.bytes = 100e6
  // Bringing the page may have told of a change already; only what is told from here on counts.
  tellChange.mockClear()
  memory.lacksPagesOf(new NodeView())
  expect(page.isHere).toBe(false)
  expect(tellChange).toHaveBeenCalled()
})

test('a page that fails on its way to the graphics card is fetched anew, and holds up no other', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const memory = new CardMemory(renderer, () => {})
  const [broken, next] = [makePage(), makePage()]
  broken.takePixels = () => Promise.reject(new Error('No room'))
  broken.loadAgain = vi.fn<() => Promise<void>>()
  texts.bytes = 0
  await memory.bring([broken, next])
  expect([broken.isHere, next.isHere]).toEqual([false, true])
  expect(broken.loadAgain).toHaveBeenCalledOnce()
})

test('a page that was decoded for a screen that has closed again is let go when there is no room', async () => {
  const memory = new CardMemory(renderer, () => {})
  memory.lacksPagesOf(new NodeView())
  texts.bytes = 200e6
  const page = makePage()
  page.decode()
  // `close` is one function for all pictures, so earlier calls are dropped before the single one
  // for this page is counted.
  close.mockClear()
  await memory.bring([page])
  await Promise.resolve()
  expect([page.isHere, close.mock.calls.length]).toEqual([false, 1])
})
