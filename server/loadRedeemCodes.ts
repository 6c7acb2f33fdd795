import { GiftCardBase } from '../common/shop/GiftCardBase'
import type { RedeemCode } from './redeemCodes'

type Codes = ReadonlyMap<string, RedeemCode>
type Form = readonly [wanted: string, isSound: (value: unknown) => boolean]

const number: Form = ['a whole number', Number.isInteger]
// Some texts name no day, and some days are in no month.
const day: Form = ['a day such as 2027-01-31', (value) => Date.parse(String(value)) > 0 && new Date(String(value)).toISOString().slice(0, 10) === value]
const gift: Form = ['a row of GiftCardBase', (value) => GiftCardBase.config.some(({ index }) => index === value)]

const forms: Readonly<Record<keyof RedeemCode, Form>> = { gift, uses: number, from: day, until: day, lowestLevel: number }

/** What the operator has written into `redeemCodes.ts`, without the codes that have a slip. Without the file there are none, but a game. */
export async function loadRedeemCodes(): Promise<Codes> {
  try {
    const { redeemCodes } = await import('./redeemCodes')
    return soundCodes(redeemCodes)
  } catch (error) {
    console.error('Players can redeem no codes, since server/redeemCodes.ts cannot be read. Perhaps a comma, a quote or a bracket is missing:', error)
    return new Map()
  }
}

/** The others would count for ever, or bring nothing. */
function soundCodes(codes: Codes): Codes {
  return new Map([...codes].filter(([text, code]) => {
    // Typed as a number, it would never be found.
    const slip = typeof text === 'string' && /^[A-Za-z0-9]+$/.test(text) ? findSlip(code) : 'it must be letters and digits between quotes'
    if (slip) console.error(`The redeem code ${text} is left out: ${slip}.`)
    return !slip
  }))
}

function findSlip(code: Partial<RedeemCode>): string | undefined {
  for (const [name, value] of Object.entries({ gift: undefined, ...code })) {
    if (!(name in forms)) return `nothing is called "${name}"`
    const [wanted, isSound] = forms[name as keyof RedeemCode]
    if (!isSound(value)) return `its "${name}" is ${JSON.stringify(value)}, but must be ${wanted}`
  }
  return undefined
}
