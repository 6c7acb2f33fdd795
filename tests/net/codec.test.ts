/*
 * Checks the project's own message codec against protobufjs, which reads the same schema files and
 * serves as the reference. A generated sample of each type is encoded by both and must give
 * identical bytes, which the codec must then decode to the same sample. The remaining tests cover
 * what such samples miss: defaults, key and value records, unknown fields and malformed bytes.
 */
import protobuf from 'protobufjs'
import { describe, expect, it } from 'vitest'
import { namesIn } from '../../art/namesIn'
import { messageType, messageTypes, MsgDef } from '../../protocol/messages'
import { packValues, unpackValues } from '../../protocol/values'

const { cl2gs } = MsgDef

/** The library's own reading of the schema files, to compare with. */
const reference = new protobuf.Root()
reference.resolvePath = (_origin, target) => `protocol/${target}`
// keepCase leaves underscores in field names, which would otherwise become camel case and no
// longer match. resolveAll fills in resolvedType, on which sample relies to recognise nested
// messages.
reference.loadSync(namesIn('protocol').filter((file) => file.endsWith('.proto')), { keepCase: true }).resolveAll()

/** A message of the type with telling values in every field: negative, large and fractional ones too. */
function sample(type: protobuf.Type): Record<string, unknown> {
  const scalars: Record<string, unknown> = { double: 3_993_505_005.5, int32: -1, uint32: 4_000_000_000, bool: true, string: '梅尔 x' }
  // Recurses into nested messages, so a type that contains itself would never end. Repeated fields
  // get two elements, because one would not show whether a list continues.
  return Object.fromEntries(type.fieldsArray.map((field) => {
    const value = field.resolvedType instanceof protobuf.Type ? sample(field.resolvedType) : scalars[field.type]
    return [field.name, field.repeated ? [value, value] : value]
  }))
}

describe('message codec', () => {
  it('agrees with the library on every message type, both ways', () => {
    // Guards the loop, which would pass without checking anything if the map were empty.
    expect(messageTypes.size).toBeGreaterThanOrEqual(155)
    for (const type of messageTypes.values()) {
      const libraryType = reference.lookupType(type.name)
      const message = sample(libraryType)
      // In Node the library returns a Buffer; the copy makes both sides plain Uint8Arrays, so that
      // toEqual compares bytes and not classes.
      const bytes = Uint8Array.from(libraryType.encode(message).finish())
      expect(Uint8Array.from(type.encode(message)), type.name).toEqual(bytes)
      expect(type.decode(bytes), type.name).toEqual(message)
    }
  })

  it('gives a decoded message all of its fields, and empty bytes an empty message', () => {
    const type = messageType(cl2gs.sc_update_role_values)
    // The strict comparison also tells a missing field from one that is undefined: an absent
    // message must be null and an absent list empty.
    expect(type.decode(type.encode({}))).toStrictEqual({ allValue: false, role: null })
    expect(messageType(cl2gs.sc_all_fight_data).decode(new Uint8Array())).toStrictEqual({ stageData: [] })
  })

  it('reads the values of a record by their keys, the later of two counting', () => {
    expect(unpackValues({ key: [1001, 3002, 1001], val: [5, -1, 7] })).toEqual({ 1001: 7, 3002: -1 })
    expect(unpackValues(packValues({ 3002: 0.5, 1001: 4 }))).toEqual({ 1001: 4, 3002: 0.5 })
    expect(unpackValues(null)).toEqual({})
  })

  it('skips fields that it does not know', () => {
    // The two messages number their first fields the other way round, so stageType 1 is read back
    // as stageID 1. Fields go by number, not by name.
    const bytes = messageType(cl2gs.cs_end_fight).encode({ stageType: 1, stageID: 2, roleDamage: [{ itemID: 3 }], result: 1 })
    expect(messageType(cl2gs.cs_start_fight).decode(bytes)).toEqual({ stageID: 1, stageType: 2 })
  })

  // In the second row the inner length of 9 would fit into the whole frame, but not into the
  // message of 2 bytes around it. Checking against the end of the frame alone would let it
  // through.
  it.each([
    ['a message longer than the frame', [10, 50, 10, 0]],
    ['a value that runs over the end of its message', [10, 2, 10, 9, 0, 0, 0, 0, 0, 0, 0, 0, 0]],
    ['a list that is cut off', [10, 5, 10, 3, 1]],
    ['a list that runs over its end', [10, 6, 10, 4, 10, 1, 0x80, 1]],
    ['a value that is no number', [10, 12, 10, 10, 18, 8, 0, 0, 0, 0, 0, 0, 0xf8, 0x7f]],
    ['a field without an end', [0xff, 0xff, 0xff, 0xff, 0xff, 0xff, 0xff, 0xff, 0xff, 0xff, 0xff]],
  ])('refuses %s', (_case, bytes) => {
    expect(() => messageType(cl2gs.sc_send_board_items).decode(Uint8Array.from(bytes))).toThrow()
  })
})
