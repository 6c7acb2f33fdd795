import { buildTypes, type MessageType } from './codec'
import { schema, type MessageTypes } from './generated/schema'
import { messageList } from './messageList'

type Entry = (typeof messageList)[number]
type BoundEntry = Extract<Entry, { module: string }>
type Section = Entry['section']

type TypeName<E extends BoundEntry> = `${E['module']}.${E extends { type: infer Type extends string } ? Type : E['name']}`

type Bodies = { [E in BoundEntry as E['id']]: MessageTypes[TypeName<E> & keyof MessageTypes] }

/** The ids that messages can travel under. */
export type MsgId = keyof Bodies

/** A received message: every field is there. */
export type Message<Id extends MsgId> = Bodies[Id]

/** A message to be sent: fields left out arrive as 0, '', false, an empty list or null. */
export type Draft<T> = {
  readonly [K in keyof T]?: T[K] extends readonly (infer Item)[]
    ? readonly (Item extends object ? Draft<Item> : Item)[]
    : T[K] extends object | null ? Draft<NonNullable<T[K]>> | null : T[K]
}
export type MessageDraft<Id extends MsgId> = Draft<Message<Id>>

/** Message ids by section and name. */
export const MsgDef = Object.fromEntries(
  ['common', 'cl2ls', 'cl2gs'].map((section) => [
    section,
    Object.fromEntries(messageList.filter((entry) => entry.section === section).map(({ name, id }) => [name, id])),
  ]),
) as { readonly [S in Section]: { readonly [E in Extract<Entry, { section: S }> as E['name']]: E['id'] } }

const types = buildTypes(schema)

/** The type of each message that can travel, by its id. */
export const messageTypes: ReadonlyMap<number, MessageType> = new Map(
  messageList.filter((entry) => 'module' in entry).map((entry) => {
    const name = `${entry.module}.${'type' in entry ? entry.type : entry.name}`
    const type = types.get(name)
    if (!type) throw new Error(`The schema has no ${name}`)
    return [entry.id, type]
  }),
)

export function messageType<Id extends MsgId>(id: Id): MessageType<Message<Id>> {
  return messageTypes.get(id) as MessageType<Message<Id>>
}

export function messageName(id: MsgId): string {
  return messageList.find((entry) => entry.id === id)!.name
}
