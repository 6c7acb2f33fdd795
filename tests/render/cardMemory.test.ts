import { expect, test, vi } from 'vitest'

// The library looks at the browser as soon as it is loaded.
vi.stubGlobal('navigator', { userAgent: '' })
const texts = vi.hoisted(() => ({ bytes: 0 }))
vi.mock('../../src/render/textPictures', () => ({ textBytes: () => texts.bytes }))
const { CardMemory } = await import('../../src/render/CardMemory')
const { NodeView } = await import('../../src/render/NodeView')
const { Page } = await import('../../src/render/Page')

test('when texts take the room of a page, nothing goes on drawing from it', async () => {
  const gl = new Proxy({}, { get: () => () => {} })
  const renderer = { gl, context: {}, texture: { bindSource() {} } } as unknown as ConstructorParameters<typeof CardMemory>[0]
  const tellChange = vi.fn()
  const memory = new CardMemory(renderer, tellChange)
  const page = new Page({ image: '', bytes: 0, width: 2000, height: 1000 }, [])
  page.isOnDevice = true
  page.takePixels = () => Promise.resolve({ width: 2000, height: 1000, close() {} } as ImageBitmap)
  await memory.bring([page])
  memory.lacksPagesOf(new NodeView())
  expect(page.isHere).toBe(true)

  texts.bytes = 100e6
  tellChange.mockClear()
  memory.lacksPagesOf(new NodeView())
  expect(page.isHere).toBe(false)
  expect(tellChange).toHaveBeenCalled()
})
