import { randomBytes, scrypt as scryptWithCallback, timingSafeEqual, type ScryptOptions } from 'node:crypto'
import { promisify } from 'node:util'

const scrypt = promisify<string, Buffer, number, ScryptOptions, Buffer>(scryptWithCallback)
const COST = 16384
const KEY_LENGTH = 32

/** A slow salted hash, made off the main thread: all that is ever kept of a password. */
export async function hashPassword(password: string): Promise<string> {
  const salt = randomBytes(16)
  const key = await scrypt(password, salt, KEY_LENGTH, { N: COST })
  return [COST, salt.toString('base64'), key.toString('base64')].join(' ')
}

export async function checkPassword(account: string, password: string, hash: string): Promise<boolean> {
  const [cost, salt, key] = hash.split(' ')
  const expected = Buffer.from(key ?? '', 'base64')
  // Every password would be right for one that has lost its end.
  if (expected.length !== KEY_LENGTH) throw new Error(`The password of account ${account} is damaged`)
  return timingSafeEqual(expected, await scrypt(password, Buffer.from(salt, 'base64'), expected.length, { N: Number(cost) }))
}
