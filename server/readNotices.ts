import type { Reading } from './EditedText'
import { lineAt, readText } from './readText'

const DAY = 86_400_000
/** What one notice looks like: no object in it, and braces only in its texts. */
const noticeForm = /\{(?:[^{}"]|"(?:[^"\\\n]|\\.)*")+\}/g

/** The list of notices. Where it has a slip, those can be read that have none themselves. */
export function readNotices(content: Buffer): Reading {
  const { text, fault } = readText(content)
  const list = parse(text)
  const notices = (list as { notice_list?: unknown } | null)?.notice_list
  if (Array.isArray(notices)) return { text, fault, doubt: notices.flatMap(doubtTime).join('; ') }
  const reason = list instanceof Error ? explain(text, list) : 'it has no "notice_list"'
  return { text: JSON.stringify({ notice_list: findNotices(text) }), fault: fault ?? reason }
}

function parse(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch (error) {
    return error
  }
}

function findNotices(text: string): unknown[] {
  return (text.match(noticeForm) ?? []).map(parse).filter((notice) => !(notice instanceof Error))
}

/** The message names the place of most faults, but not that of a letter which belongs nowhere, such as “. */
function explain(text: string, { message }: Error): string {
  const place = /position (\d+)/.exec(message)?.[1]
  const lines = text.split('\n')
  const hasFault = (_: string, index: number) => String(parse(lines.slice(0, index + 1).join('\n'))).includes('Unexpected token')
  const line = place ? lineAt(text, Number(place)) : lines.findIndex(hasFault) + 1 || lines.length
  return `line ${line}: ${message.replace(/( (in|after) JSON|, (\.\.\.)?").*/s, '')}`
}

/** By its time a notice opens by itself. */
function doubtTime(notice: { title?: unknown, time?: unknown } | null): string[] {
  const { title, time } = notice ?? {}
  const ahead = time ? Date.parse(String(time)) - Date.now() : 0
  return ahead <= DAY ? [] : [`the time of "${title}", ${time}, ${ahead > DAY ? 'is still to come' : 'is no date'}`]
}
