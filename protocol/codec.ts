import protobuf from 'protobufjs/minimal.js'

const { Reader, Writer } = protobuf
type Reader = InstanceType<typeof Reader>
type Writer = InstanceType<typeof Writer>

type Scalar = 'double' | 'int32' | 'uint32' | 'bool' | 'string'

/** One field as the schema names it: number, name, scalar type or full message name, and whether it is a list. */
export type FieldSpec = readonly [id: number, name: string, type: string, repeated: boolean]

const LENGTH_DELIMITED = 2
const wireTypes: Record<Scalar, number> = { double: 1, int32: 0, uint32: 0, bool: 0, string: LENGTH_DELIMITED }
const defaults: Record<Scalar, unknown> = { double: 0, int32: 0, uint32: 0, bool: false, string: '' }

const noBytes = new Uint8Array()

interface Field {
  name: string
  repeated: boolean
  /** The message that the field holds, or else the kind of its scalar. */
  message: MessageType | undefined
  scalar: Scalar
  /** What stands before each value: field number and wire type. */
  tag: number
  /** What stands before a whole list of numbers; 0 when the field is none. */
  listTag: number
  default: unknown
}

type Fields = Record<string, unknown>

/**
 * Encodes and decodes one kind of message. Messages are plain objects: a decoded one has every field of its own, so
 * that it can be copied, compared and printed; one to be sent may leave fields out.
 */
export class MessageType<Message = unknown> {
  private readonly fields: Field[] = []
  private readonly fieldOfTag: Field[] = []

  constructor(readonly name: string) {}

  addField([id, name, type, repeated]: FieldSpec, message: MessageType | undefined): void {
    const scalar = type as Scalar
    const wireType = message ? LENGTH_DELIMITED : wireTypes[scalar]
    const field: Field = {
      name,
      repeated,
      message,
      scalar,
      tag: (id << 3) | wireType,
      listTag: repeated && wireType !== LENGTH_DELIMITED ? (id << 3) | LENGTH_DELIMITED : 0,
      default: message ? null : defaults[scalar],
    }
    this.fields.push(field)
    this.fieldOfTag[field.tag] = field
    if (field.listTag) this.fieldOfTag[field.listTag] = field
  }

  create(): Message {
    const message: Fields = {}
    for (const field of this.fields) message[field.name] = field.repeated ? [] : field.default
    return message as Message
  }

  /** The encoded message, behind the given bytes. */
  encode(message: object, head = noBytes): Uint8Array<ArrayBuffer> {
    const writer = Writer.create().raw(head)
    this.write(message as Fields, writer)
    return writer.finish() as Uint8Array<ArrayBuffer>
  }

  /** Throws when the bytes are no such message. */
  decode(body: Uint8Array): Message {
    return this.read(Reader.create(body), body.length) as Message
  }

  private write(message: Fields, writer: Writer): void {
    for (const field of this.fields) {
      const value = message[field.name]
      if (value === undefined || value === field.default) continue
      if (field.repeated) writeList(field, value as readonly unknown[], writer)
      else writeValue(field, value, writer.uint32(field.tag))
    }
  }

  private read(reader: Reader, end: number): Fields {
    if (end > reader.len) throw new RangeError(`${this.name} is cut off`)
    const message = this.create() as Fields
    while (reader.pos < end) {
      const tag = reader.uint32()
      const field = this.fieldOfTag[tag]
      if (!field) reader.skipType(tag & 7)
      else if (tag === field.listTag) readList(field, message[field.name] as unknown[], reader)
      else if (field.repeated) (message[field.name] as unknown[]).push(readValue(field, reader))
      else message[field.name] = readValue(field, reader)
    }
    if (reader.pos !== end) throw new RangeError(`${this.name} runs over its end`)
    return message
  }

  /** Reads and writes a message that stands inside another, with its length before it. */
  readNested(reader: Reader): Fields {
    const length = reader.uint32()
    return this.read(reader, reader.pos + length)
  }

  writeNested(message: Fields, writer: Writer): void {
    this.write(message, writer.fork())
    writer.ldelim()
  }
}

function writeValue(field: Field, value: unknown, writer: Writer): void {
  if (field.message) field.message.writeNested(value as Fields, writer)
  else writer[field.scalar](value as never)
}

function readValue(field: Field, reader: Reader): unknown {
  if (field.message) return field.message.readNested(reader)
  const value = reader[field.scalar]()
  if (field.scalar === 'double' && !Number.isFinite(value)) throw new RangeError(`${field.name} is no number`)
  return value
}

function writeList(field: Field, list: readonly unknown[], writer: Writer): void {
  if (list.length === 0) return
  if (field.listTag) {
    writer.uint32(field.listTag).fork()
    for (const value of list) writeValue(field, value, writer)
    writer.ldelim()
  } else {
    for (const value of list) writeValue(field, value, writer.uint32(field.tag))
  }
}

function readList(field: Field, list: unknown[], reader: Reader): void {
  const length = reader.uint32()
  const end = reader.pos + length
  while (reader.pos < end) list.push(readValue(field, reader))
  if (reader.pos !== end) throw new RangeError(`${field.name} runs over its end`)
}

/** Makes the types of a whole schema, by their full names. */
export function buildTypes(schema: Record<string, readonly FieldSpec[]>): ReadonlyMap<string, MessageType> {
  const types = new Map(Object.keys(schema).map((name) => [name, new MessageType(name)]))
  for (const [name, fields] of Object.entries(schema)) {
    for (const field of fields) types.get(name)?.addField(field, types.get(field[2]))
  }
  return types
}
