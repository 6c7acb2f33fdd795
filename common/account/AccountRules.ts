// What client and server must agree on about an account. It is a number, and its password any text.

export const ACCOUNT_LENGTH = 20
export const PASSWORD_LENGTH = 64

export const isAccount = (name: string) => /^\d+$/.test(name) && name.length <= ACCOUNT_LENGTH
export const isPassword = (text: string) => text.length > 0 && text.length <= PASSWORD_LENGTH
