/*
 * Drives the client's network layer and its heartbeat over fake sockets, without a server and
 * mostly without real time. Messages pass through queues that a stage frame moves on, while the
 * heartbeat's clock is stepped directly, so a test decides separately when messages flow and when
 * time passes. The network, the heartbeat and the service hooks are shared by all tests; listeners
 * and replaced hooks stay in place afterwards. Opening a new connection replaces the previous one,
 * which gives each test a fresh socket.
 */
import { setTimeout as wait } from 'node:timers/promises'
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { range } from '../../common/range'
import { encodeFrame, readHeader } from '../../protocol/frame'
import { messageType, MsgDef, type MessageDraft, type MsgId } from '../../protocol/messages'
import { Node } from '../../src/engine/Node'
import { platform, usePlatform } from '../../src/engine/platform'
import type { CommonTipsData } from '../../src/framework/CommonTipsUI'
import { GameNetWork } from '../../src/net/GameNetWork'
import { HeartBeat } from '../../src/net/HeartBeat'
import { MsgRegisterController } from '../../src/net/MsgRegisterController'
import { NetWorkState } from '../../src/net/NetConst'
import { netServices } from '../../src/net/netServices'
import { FakeSocket } from '../support/FakeSocket'
import { run, stage } from '../support/stage'

const { cl2gs, common } = MsgDef
const frameOf = <Id extends MsgId>(id: Id, message: MessageDraft<Id> = {}) => encodeFrame(id, messageType(id), message)
const idsOf = (frames: Uint8Array[]) => frames.map((frame) => readHeader(frame)?.id)

const commonNode = new Node('GameCommon')
stage(commonNode)
// Each connect creates a FakeSocket, and FakeSocket.latest then refers to it; the tests reach the
// client's socket that way.
usePlatform({ createSocket: (url) => new FakeSocket(url) })
netServices.commonNode = () => commonNode
netServices.handlers = () => [HeartBeat.GetInstance()]

const network = GameNetWork.GetInstance()
const heartBeat = HeartBeat.GetInstance()
const heard: unknown[] = []
const listener = { onItem: (message: unknown) => heard.push(message) }
MsgRegisterController.RegisterAllMsgType()
MsgRegisterController.RegisterModuleSocketCallback()
network.addSocketCallback(cl2gs.sc_clear_bag_item, listener, listener.onItem)

const log = vi.spyOn(console, 'log').mockImplementation(() => {})
const errors = vi.spyOn(console, 'error').mockImplementation(() => {})
// Clearing the mocks forgets their calls but keeps the console silent. The frame renews the
// allowance of messages, so that a test does not start with what the previous one left of it.
beforeEach(() => {
  vi.clearAllMocks()
  heard.length = 0
  run(1 / 60)
})

function openConnection(): FakeSocket {
  network.connect('ws://game:1')
  const socket = FakeSocket.latest
  socket.open()
  return socket
}

describe('frames', () => {
  // Copies into a fresh array, cut or filled up with zeros. The frames altered below therefore
  // leave the original untouched.
  const padded = (frame: Uint8Array, length: number) => {
    const bytes = new Uint8Array(length)
    bytes.set(frame.subarray(0, length))
    return bytes
  }
  const whole = frameOf(cl2gs.sc_clear_bag_item, { bagType: 1, itemID: 7 })
  const empty = frameOf(cl2gs.sc_clear_bag_item)
  const tooLong = padded(whole, whole.length)
  // The third byte is the low byte of the declared length, so the frame now claims one byte more
  // than it has.
  tooLong[2] += 1
  const broken = padded(whole, whole.length)
  // The header takes ten bytes and stays valid; just the body becomes unreadable.
  broken.fill(0xff, 10)

  // The last column counts logged errors. A frame too short for a header is dropped silently, the
  // other bad ones with one error each, and the connection survives them all.
  it.each([
    ['a whole one', whole, [{ bagType: 1, itemID: 7 }], 0],
    ['one with bytes behind its end', padded(whole, 30), [{ bagType: 1, itemID: 7 }], 0],
    ['one without a body, whatever stands behind it', padded(empty, 30), [{ bagType: 0, itemID: 0 }], 0],
    ['one shorter than a header', whole.subarray(0, 9), [], 0],
    ['one that declares more than it holds', tooLong, [], 1],
    ['one whose body is none', broken, [], 1],
    ['one with an unknown id', Uint8Array.from([1, 0, 10, 0, 0, 0, 0, 0, 0, 0]), [], 1],
  ])('hears %s', (_case, frame, messages, errorCount) => {
    openConnection().receive(frame)
    expect(heard).toEqual(messages)
    expect(errors).toHaveBeenCalledTimes(errorCount)
    expect(network.checkNetWorkOpen()).toBe(true)
  })

  it('sends a message without fields as its header alone, and nothing of an unknown type', () => {
    const socket = openConnection()
    network.sendMessage(cl2gs.cs_revive)
    network.sendMessage(1 as MsgId)
    // The id comes first, low byte first: 0x13d9 is 5081. The length after it counts the header
    // too, hence 10 for a message without a body.
    expect(socket.sent.map((frame) => [...frame])).toEqual([[0xd9, 0x13, 10, 0, 0, 0, 0, 0, 0, 0]])
  })
})

describe('queues', () => {
  it('send three messages a frame and hand out thirty, in order', () => {
    const socket = openConnection()
    for (const id of [cl2gs.cs_revive, cl2gs.cs_logout_game, cl2gs.cs_request_mall_data, cl2gs.cs_give_up_maze]) network.sendMessage(id)
    for (let itemID = 1; itemID <= 31; itemID++) socket.receive(frameOf(cl2gs.sc_clear_bag_item, { itemID }))
    // Both queues work at once, without waiting for a frame, until its allowance is used up. The
    // fourth message out and the thirty-first in wait for the next one.
    expect([socket.sent.length, heard.length]).toEqual([3, 30])
    run(1 / 60)
    expect(idsOf(socket.sent)).toEqual([cl2gs.cs_revive, cl2gs.cs_logout_game, cl2gs.cs_request_mall_data, cl2gs.cs_give_up_maze])
    expect(heard).toMatchObject(range(1, 31).map((itemID) => ({ itemID })))
  })

  it('call each listener once, in the order of registration, and go on when one throws', () => {
    const calls: string[] = []
    // Reads its name through this, so the test also shows that a callback is called on the object
    // it was registered with.
    const [first, second] = ['first', 'second'].map((name) => ({ name, hear(this: { name: string }) { calls.push(this.name) } }))
    network.addSocketCallback(cl2gs.sc_revive, first, first.hear)
    network.addSocketCallback(cl2gs.sc_revive, second, () => { throw new Error('deaf') })
    network.addSocketCallback(cl2gs.sc_revive, second, second.hear)
    network.addSocketCallback(cl2gs.sc_revive, first, first.hear)
    network.addSocketCallback(cl2gs.sc_revive, null, () => void calls.push('untied'))
    openConnection().receive(frameOf(cl2gs.sc_revive))
    // The second registration of first adds nothing, and the error of one callback keeps neither
    // its own object's other callback nor anyone else from hearing. The callback without an owner
    // comes before the owned ones, although it was registered last.
    expect(calls).toEqual(['untied', 'first', 'second'])
  })

  it('let a listener send and still hand out what waits, once', () => {
    const socket = openConnection()
    // Sending from within a listener re-enters the network while it hands out messages; the
    // message behind must be neither lost nor heard twice.
    network.addSocketCallback(cl2gs.sc_next_floor, null, () => network.sendMessage(cl2gs.cs_revive))
    socket.receive(frameOf(cl2gs.sc_next_floor))
    socket.receive(frameOf(cl2gs.sc_clear_bag_item, { itemID: 1 }))
    expect([idsOf(socket.sent), heard.length]).toEqual([[cl2gs.cs_revive], 1])
  })
})

describe('a connection', () => {
  it('that is replaced ends in good order and cannot speak for the new one', async () => {
    const old = openConnection()
    network.connect('ws://game:2')
    expect(old.closedWith).toEqual([1000, 'client dispose close'])
    FakeSocket.latest.open()
    // The replaced socket reports its end late, when the new one is already open. The real
    // millisecond after it gives anything deferred the chance to do harm before the state is
    // checked.
    old.end(1006)
    await wait(1)
    expect(network._state).toBe(NetWorkState.OPEN)
    expect(heartBeat._isCheckTimeOut).toBe(false)
  })

  it('that is down says so when somebody needs it', () => {
    const tips: string[] = []
    netServices.showTip = (text) => void tips.push(text)
    openConnection().fail()
    // Asking with false is silent; the plain question shows the tip. That makes exactly one tip
    // for the two calls.
    expect([network._state, network.checkNetWorkOpen(false), network.checkNetWorkOpen()]).toEqual([NetWorkState.ERROR, false, false])
    expect(tips).toEqual(['网络不稳定，正在连接……'])
  })
})

describe('heartbeat', () => {
  const attempts: number[] = []
  const dialogs: CommonTipsData[] = []
  // Steps the heartbeat alone, without a stage frame. Quarters of a second are exact in binary, so
  // the times expected below can be compared without rounding.
  const pass = (seconds: number, frame = 0.25) => {
    for (let left = seconds; left > 0; left -= frame) heartBeat.updateTime(frame)
  }

  // Each test starts on an open connection with the server's time at 1000. An attempt is recorded
  // as the time at which it was made, so 1090.25 means 90.25 seconds after this ping.
  beforeEach(() => {
    attempts.length = dialogs.length = 0
    netServices.logInAgain = () => void attempts.push(heartBeat.serverTime)
    netServices.ask = (dialog) => void dialogs.push(dialog)
    openConnection().receive(frameOf(common.sc_heart_beat_ping, { time1: 1000 }))
  })

  it('takes over the server\'s time and answers with it', () => {
    const socket = FakeSocket.latest
    pass(3)
    expect(heartBeat.serverTime).toBe(1003)
    run(1 / 60)
    socket.receive(frameOf(common.sc_heart_beat_ping, { time1: 1_700_000_000 }))
    socket.receive(frameOf(common.sc_heart_beat_ping))
    // The ping without a time must not set the clock back to 0.
    expect(heartBeat.serverTime).toBe(1_700_000_000)
    expect(socket.sent.at(-1)).toEqual(frameOf(common.cs_heart_beat_pone, { time: 1_700_000_000 }))
    expect(socket.sent).toHaveLength(2)
  })

  it('tries five times after ninety silent seconds, asks once, and tries anew when told to', () => {
    pass(90)
    expect(attempts).toEqual([])
    pass(30)
    // Exactly 90 seconds are still tolerated; the first step beyond them starts the attempts,
    // which follow two seconds apart. After the fifth the player is asked instead.
    expect(attempts).toEqual([1090.25, 1092.25, 1094.25, 1096.25, 1098.25])
    expect(dialogs).toHaveLength(1)
    dialogs[0].sureCallback!()
    pass(30)
    expect(attempts).toHaveLength(10)
    expect(dialogs).toHaveLength(2)
    // The last attempt succeeds after all.
    const withdraw = vi.spyOn(netServices, 'withdraw')
    openConnection()
    // A connection that opens takes the pending question back, since there is nothing left to
    // retry.
    expect(withdraw).toHaveBeenCalledWith(dialogs[1])
  })

  it('tries two seconds after a broken connection, but not after one that was ended on purpose', async () => {
    FakeSocket.latest.end(1006)
    pass(2.5)
    // The deadline is two seconds, and the first quarter beyond it acts.
    expect(attempts).toEqual([1002.25])
    openConnection().receive(frameOf(common.sc_close_connect))
    await wait(1)
    expect(FakeSocket.latest.closedWith?.[0]).toBe(1000)
    // Far longer than the ninety seconds of silence: an ordered end switches the watch off
    // altogether.
    pass(200)
    expect(attempts).toHaveLength(1)
  })

  it('takes no ping for a sign of life that was still in the queue when the connection ended', () => {
    run(1 / 60)
    const socket = FakeSocket.latest
    // Thirty messages use up the frame's allowance, so the ping behind them is handed out after
    // the socket has ended. If it counted as a sign of life, the retry would be called off.
    for (let message = 0; message < 30; message++) socket.receive(frameOf(cl2gs.sc_clear_bag_item))
    socket.receive(frameOf(common.sc_heart_beat_ping, { time1: 1000 }))
    socket.end(1006)
    run(1 / 60)
    pass(2.5)
    expect(attempts).toHaveLength(1)
  })

  it('goes on trying when nobody answers at all', async () => {
    netServices.logInAgain = () => {
      attempts.push(heartBeat.serverTime)
      network.connect('ws://login:1')
    }
    // Without a signal no socket ends by itself: neither the old one nor those of the attempts.
    for (let second = 0; second < 120; second++) {
      // Real turns of the event loop alternate with simulated seconds, so that deferred work of
      // the abandoned sockets can run. It must not disturb the count of attempts.
      pass(1)
      await wait(0)
    }
    expect([attempts.length, dialogs.length]).toEqual([5, 1])
  })

  it('notices after an absence without frames whether the connection is still alive', () => {
    // The platform's clock jumps ten minutes while the heartbeat receives one second of steps.
    // That gap is how an absence without frames shows itself.
    const now = vi.spyOn(platform, 'now').mockReturnValue(Date.now() + 600_000)
    pass(1)
    // What came meanwhile is heard just after the return.
    FakeSocket.latest.receive(frameOf(common.sc_heart_beat_ping, { time1: 1600 }))
    pass(60)
    expect(attempts).toEqual([])
    now.mockReturnValue(Date.now() + 1_200_000)
    // After the second jump no ping follows, and the short deadline applies instead of another
    // ninety seconds.
    pass(2.5)
    expect(attempts).toHaveLength(1)
    now.mockRestore()
  })

  describe('that hears of a network again', () => {
    const ping = frameOf(common.sc_heart_beat_ping, { time1: 2000 })
    /** Phones say so several times. */
    const hearOfNetwork = () => {
      // Each call takes three quarters of a second in all, which the sums below include.
      for (let times = 0; times < 3; times++) {
        heartBeat.onNetworkBack()
        pass(0.25)
      }
    }
    beforeEach(() => {
      network.isInGameServer = true
      netServices.logInAgain = () => {
        attempts.push(heartBeat.serverTime)
        network.connect('ws://login:1')
      }
      run(1 / 60)
    })

    it('keeps a line on which the server still answers', () => {
      const { latest } = FakeSocket
      hearOfNetwork()
      // The client asks by sending its own answer message without a time; a ping in return proves
      // the line alive.
      expect(latest.sent.at(-1)).toEqual(frameOf(common.cs_heart_beat_pone))
      latest.receive(ping)
      pass(80)
      expect([attempts, latest.closedWith]).toEqual([[], undefined])
    })

    it('connects anew after three seconds when nobody answers, and leaves that attempt ten more', () => {
      hearOfNetwork()
      pass(2.5)
      // 0.75 seconds of signals and 2.5 more make 3.25, the first step beyond three seconds. The
      // repeated signals have not restarted the wait.
      expect(attempts).toEqual([1003.25])
      hearOfNetwork()
      FakeSocket.latest.open()
      // As the login does.
      heartBeat.waitForAnswer()
      hearOfNetwork()
      // Counted from waitForAnswer, 9.75 seconds have passed here and 10.75 after the next step,
      // so the limit of ten lies between them.
      pass(9)
      expect(attempts).toHaveLength(1)
      pass(1)
      expect(attempts).toHaveLength(2)
    })

    it('needs no answer from who is asked whether to retry, but tries at once', () => {
      FakeSocket.latest.end(1006)
      pass(30)
      expect([attempts.length, dialogs.length]).toEqual([5, 1])
      const { serverTime } = heartBeat
      hearOfNetwork()
      // Equal to the time before the first signal: the attempt is made within the call itself, and
      // the two signals after it add none.
      expect(attempts.slice(5)).toEqual([serverTime])
    })

    it('does nothing for who is back in front of the login', () => {
      FakeSocket.latest.end(1006)
      pass(30)
      // Closing the network and telling the heartbeat so ends the retrying; later signals find
      // nothing to restore.
      network.close()
      heartBeat.onNetClose()
      hearOfNetwork()
      pass(100)
      expect(attempts).toHaveLength(5)
    })
  })

  it('follows the server\'s clock through a sleep, and hears what came meanwhile before it misses anybody', () => {
    heartBeat.onSleep(600)
    pass(1)
    // 1000 plus 600 asleep plus 1. The sleep moves the clock but does not count as silence,
    // although it exceeds ninety seconds.
    expect([heartBeat.serverTime, attempts]).toEqual([1601, []])
  })

  it('goes on trying through long frames, and when one ends exactly on the deadline', () => {
    FakeSocket.latest.end(1006)
    // Steps of ten seconds are longer than the gap between attempts, yet none of the five is
    // skipped and the question comes once.
    pass(60, 10)
    expect([attempts.length, dialogs.length]).toEqual([5, 1])

    openConnection().receive(frameOf(common.sc_heart_beat_ping, { time1: 2000 }))
    FakeSocket.latest.end(1006)
    // Lands exactly on the two seconds, which is not yet past the deadline. The next step must
    // still notice it.
    heartBeat.updateTime(2)
    expect(attempts).toHaveLength(5)
    heartBeat.updateTime(0.25)
    expect(attempts).toHaveLength(6)
  })
})

it('writes no message body to the log when it sends', () => {
  openConnection()
  network.sendMessage(MsgDef.cl2ls.cs_login_authenticate, { accountName: '1', accountPWD: 'open sesame' })
  // Proves that sending is logged at all; without it the check for the password would pass on an
  // empty log.
  expect(JSON.stringify(log.mock.calls)).toContain('sendWSMessage msgID 3000 msg')
  expect(JSON.stringify(log.mock.calls)).not.toContain('sesame')
})

it('knows whether an answer is due: from a request on until the server says something, but for ten seconds at most', () => {
  const socket = openConnection()
  // Already true here, because opening a connection counts as waiting for the server.
  const seen = [network.isAnswerDue]
  const see = () => seen.push(network.isAnswerDue)
  socket.receive(frameOf(cl2gs.sc_clear_bag_item))
  see()
  // Pings and what is said to them tell nobody anything, and a step of the tutorial gets no answer.
  socket.receive(frameOf(common.sc_heart_beat_ping, { time1: 1_700_000_000 }))
  network.sendMessage(cl2gs.cs_one_guide_data, { moduleType: 1, step: 6 })
  see()
  network.sendMessage(cl2gs.cs_revive)
  socket.receive(frameOf(common.sc_heart_beat_ping, { time1: 1_700_000_000 }))
  see()
  const { now } = platform
  // Computed before the clock is replaced, which then stands still at least ten seconds after the
  // request.
  const later = now() + 10_000
  usePlatform({ now: () => later })
  see()
  usePlatform({ now })
  expect(seen).toEqual([true, false, false, true, false])
})

it('tells who has tapped and hears nothing for two seconds that the line is slow, once for all that he waits for', () => {
  const tips = vi.spyOn(netServices, 'showTip').mockImplementation(() => {})
  const socket = openConnection()
  network.isInGameServer = true
  /** Taps once a second, each time for something else, and hears something after so many seconds; tells how often he was told. */
  const wait = (seconds: number, request: MsgId = cl2gs.cs_revive) => {
    // Clears earlier tips, so each call reports just its own. The message at its end is the answer
    // that stops the waiting.
    tips.mockClear()
    for (let second = 0; second < seconds; second++) {
      network.sendRequest(request)
      run(1)
    }
    const count = tips.mock.calls.length
    socket.receive(frameOf(cl2gs.sc_clear_bag_item))
    return count
  }
  // One second is too short for a tip, and the third kind of request brings none even after five.
  expect([wait(1), wait(1), wait(5, cl2gs.cs_request_top_data)]).toEqual([0, 0, 0])
  // Answers in between do not make the tip due again at once; after the thirty quiet seconds below
  // it appears anew.
  expect([wait(7), wait(7), wait(7)]).toEqual([1, 0, 0])
  run(30)
  expect(wait(3)).toBe(1)
  run(30)
  network.sendRequest(cl2gs.cs_revive)
  network.close()
  run(3)
  // The one tip is that of the last wait. Closing the network drops the open request, so three
  // more seconds add nothing.
  expect(tips).toHaveBeenCalledOnce()
})
