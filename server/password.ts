import { randomBytes, scrypt as scryptWithCallback, timingSafeEqual, type ScryptOptions } from 'node:crypto'
import { promisify } from 'node:util'

const scrypt = promisify<string, Buffer, number, ScryptOptions, Buffer>(scryptWithCallback)
const COST = 16384
const KEY_LENGTH = 32

/** What a Chinese keyboard writes in place of other signs, and the thin blank that it leaves between syllables. */
const chineseSigns: Readonly<Record<string, string>> = {
  '。': '.', '、': '\\', '￥': '$', '¥': '$', '……': '^', '——': '_', '【': '[', '】': ']', '《': '<', '》': '>', '“': '"', '”': '"', '‘': "'", '’': "'", '·': '`', '\u2006': '',
}
const anyOfThem = new RegExp(Object.keys(chineseSigns).join('|'), 'g')

/** The same whether its letters were seen or not: where they are, a Chinese keyboard may have written them. Many signs are only wider then. */
export function plainPassword(password: string): string {
  return password.replace(anyOfThem, (sign) => chineseSigns[sign]!).normalize('NFKC')
}

/** A slow salted hash, made off the main thread: all that is ever kept of a password. */
export async function hashPassword(password: string): Promise<string> {
  const salt = randomBytes(16)
  const key = await scrypt(plainPassword(password), salt, KEY_LENGTH, { N: COST })
  return [COST, salt.toString('base64'), key.toString('base64')].join(' ')
}

export async function checkPassword(account: string, password: string, hash: string): Promise<boolean> {
  const [cost, salt, key] = hash.split(' ')
  const expected = Buffer.from(key ?? '', 'base64')
  // Every password would be right for one that has lost its end.
  if (expected.length !== KEY_LENGTH) throw new Error(`The password of account ${account} is damaged`)
  const isRight = async (text: string) => timingSafeEqual(expected, await scrypt(text, Buffer.from(salt, 'base64'), expected.length, { N: Number(cost) }))
  const plain = plainPassword(password)
  // Older accounts have theirs as it was typed.
  return await isRight(plain) || (plain !== password && isRight(password))
}
