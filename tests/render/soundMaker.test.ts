/*
 * Checks that SoundMaker gets over a worker that fails to load: it fetches the program past the
 * cache, starts a second worker and asks that for the same sound. The fake workers enter
 * themselves in `workers`, so the test can play their part and send the events that a browser
 * would.
 */
import { expect, test, vi } from 'vitest'

vi.stubGlobal('window', globalThis)
vi.spyOn(console, 'warn').mockImplementation(() => {})

/** Those that were started so far, and what each was asked for. */
const workers: FakeWorker[] = []
class FakeWorker extends EventTarget {
  readonly asked: string[] = []
  constructor() {
    super()
    workers.push(this)
  }
  postMessage(path: string): void {
    this.asked.push(path)
  }
  terminate(): void {}
}
vi.stubGlobal('Worker', FakeWorker)
const fetchProgram = vi.fn(() => Promise.resolve(new Response('the program')))
vi.stubGlobal('fetch', fetchProgram)

test('when the program that makes sounds does not arrive, it is fetched again, and makes what was asked for meanwhile', async () => {
  // Loaded only now, so that the module finds the fakes in place.
  const { SoundMaker } = await import('../../src/render/SoundMaker')
  const sound = new SoundMaker().make('click')
  workers[0]!.dispatchEvent(new Event('error'))
  // The second worker starts only after the fetch has been answered, so the test looks again until
  // it is there.
  await vi.waitFor(() => expect(workers.map(({ asked }) => asked)).toEqual([['click'], ['click']]))
  expect(fetchProgram).toHaveBeenCalledWith(expect.anything(), expect.objectContaining({ cache: 'reload' }))
  const samples = new Float32Array(1)
  workers[1]!.dispatchEvent(new MessageEvent('message', { data: { path: 'click', samples } }))
  expect(await sound).toBe(samples)
})
