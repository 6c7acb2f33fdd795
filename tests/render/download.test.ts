/*
 * Checks the line in which downloads wait for each other, and what becomes of one that fails. The
 * fake `fetch` notes each request in `asked` and keeps in `answer` only the means to settle the
 * latest one, so a test must let time pass until a request is out before it answers. Time is fake
 * as well and moves by `pass`. All loads share one line, so each test sees its own through to the
 * end.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { downloadInTurn, inTurn } from '../../src/render/download'

vi.useFakeTimers()
vi.stubGlobal('window', globalThis)
vi.spyOn(console, 'warn').mockImplementation(() => {})

/** What was asked for, and how to answer the last request. */
const asked: string[] = []
let answer: (response: Response | Error) => void
vi.stubGlobal('fetch', (name: string, { cache }: RequestInit) => {
  asked.push(cache === 'reload' ? `${name}, not what was kept` : name)
  return new Promise((done, fail) => { answer = (response) => (response instanceof Error ? fail(response) : done(response)) })
})
/**
 * The async variant also lets promises settle between the timers, so that what waits for an answer
 * can go on.
 */
const pass = (seconds: number) => vi.advanceTimersByTimeAsync(seconds * 1000)
beforeEach(() => void asked.splice(0))

test('what nobody waits for comes one after the other, and leaves the line to who waits for an answer', async () => {
  let isLineNeeded = false
  const files = ['a', 'b', 'c'].map((name) => downloadInTurn(name, () => isLineNeeded))
  await pass(1)
  expect(asked).toEqual(['a'])
  // Half of it is lost on the way: the others still have to wait.
  answer(new Error('The network is gone'))
  await pass(2)
  expect(asked).toEqual(['a', 'a'])

  isLineNeeded = true
  answer(new Response('first'))
  // Five seconds bring no request for `b` while the line is needed; a tenth of a second after it
  // is free again, `b` has been asked for.
  await pass(5)
  expect(asked).toEqual(['a', 'a'])
  isLineNeeded = false
  await pass(0.1)
  answer(new Response('second'))
  await pass(0.1)
  answer(new Response('third'))
  expect(asked).toEqual(['a', 'a', 'b', 'c'])
  expect(await Promise.all(files.map(async (file) => (await file).text()))).toEqual(['first', 'second', 'third'])
})

test('a file that the server no longer has holds up no other', async () => {
  const [gone, next] = ['gone', 'next'].map((name) => downloadInTurn(name, () => false))
  await pass(0.1)
  answer(new Response('', { status: 404 }))
  await pass(0.1)
  answer(new Response('here'))
  expect(await (await next!).text()).toBe('here')
  await pass(1)
  answer(new Response('back'))
  // A lost connection is tried again before the others get their turn, but a 404 lets the next
  // file pass: `gone` is asked for again only after `next`.
  expect([asked, await (await gone!).text()]).toEqual([['gone', 'next', 'gone'], 'back'])
})

test('a load that fails holds up no other', async () => {
  const broken = inTurn(() => false, () => Promise.reject(new Error('It cannot be read')))
  const next = inTurn(() => false, () => Promise.resolve('here'))
  await expect(broken).rejects.toThrow('cannot be read')
  expect(await next).toBe('here')
})

test('the login page of a network is taken for no file', async () => {
  const places = downloadInTurn('places', () => false)
  await pass(0.1)
  // The status is 200, so only the content type gives the page away. The second try goes round the
  // cache, which could otherwise bring the same page again.
  answer(new Response('<!doctype html>', { headers: { 'Content-Type': 'text/html; charset=utf-8' } }))
  await pass(1)
  answer(new Response('{}', { headers: { 'Content-Type': 'application/json' } }))
  expect([await (await places).text(), asked]).toEqual(['{}', ['places', 'places, not what was kept']])
})
