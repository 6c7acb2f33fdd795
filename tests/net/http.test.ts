/*
 * Sends the HTTP helper's requests to a real server on the local machine, which records what
 * arrives and answers with the statuses a test has queued. Counting the recorded requests shows
 * how often the helper tried: once for a get, up to three times for a form. Failures reach the
 * callback as false with an empty text, not as exceptions.
 */
import { once } from 'node:events'
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { afterAll, beforeAll, beforeEach, expect, it, vi } from 'vitest'
import { HTTPHelper } from '../../src/net/HTTPHelper'

/** What the server has been asked, and the statuses that it answers next; then always 200. */
const asked: string[] = []
const statuses: number[] = []

const server = createServer(async (request, response) => {
  let body = ''
  for await (const chunk of request) body += String(chunk)
  asked.push(`${request.method} ${request.url} ${body}`)
  response.writeHead(statuses.shift() ?? 200).end('文本')
})
let root = ''
beforeAll(async () => {
  // Port 0 lets the system choose a free one, so the address is known after listening has begun.
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve))
  root = `http://127.0.0.1:${(server.address() as AddressInfo).port}`
})
afterAll(() => server.close())
beforeEach(() => {
  asked.length = statuses.length = 0
})

const get = (url: string, params?: Record<string, string | number>) => {
  return new Promise((resolve) => HTTPHelper.sendGetRequest(url, params, (isSuccess, text) => resolve([isSuccess, text])))
}

it('gets texts, with parameters if there are any', async () => {
  expect(await get(`${root}/a`, { a: 1, b: 'x&y' })).toEqual([true, '文本'])
  await get(`${root}/a`, {})
  // The blank at the end precedes the empty body. Empty parameters add no question mark.
  expect(asked).toEqual(['GET /a?a=1&b=x%26y ', 'GET /a '])
})

it('reports every other status and a missing server as a failure, without a second try', async () => {
  statuses.push(404, 204)
  // Even 204 counts as a failure. The third address has no server, so two recorded requests mean
  // no repeats.
  expect([await get(root), await get(root), await get('http://127.0.0.1:1')]).toEqual([[false, ''], [false, ''], [false, '']])
  expect(asked).toHaveLength(2)
})

it('gives up a server that takes the request and never answers', async () => {
  const silent = createServer(() => {})
  await new Promise<void>((resolve) => silent.listen(0, '127.0.0.1', resolve))
  // Has to come before the request, so that its time limit uses the faked timer. Everything else
  // stays real, as the connection needs it.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  const answer = get(`http://127.0.0.1:${(silent.address() as AddressInfo).port}`)
  // Time may jump once the request has arrived; otherwise the test would cover a failed connection
  // instead.
  await once(silent, 'request')
  vi.advanceTimersByTime(15_000)
  expect(await answer).toEqual([false, ''])
  vi.useRealTimers()
  silent.close()
})

it('posts a form up to three times', async () => {
  const post = async () => {
    const form = HTTPHelper.CreatePost()
    form.addPOSTValue('name', '甲')
    form.addPOSTValue('b', 2)
    form.addPOSTValue('name', 'c d')
    // Collects every call of the callback, which shows that failed tries in between are not
    // reported.
    const answers: unknown[] = []
    await form.sendRequest(`${root}/report`, (...answer) => void answers.push(answer))
    return answers
  }
  statuses.push(500)
  expect(await post()).toEqual([[true, '文本']])
  // The second value of name replaces the first but keeps its place before b.
  expect(asked).toEqual(Array(2).fill('POST /report name=c%20d&b=2'))
  statuses.push(500, 502, 503)
  expect(await post()).toEqual([[false, '']])
  expect(asked).toHaveLength(5)
})
