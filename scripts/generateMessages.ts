/*
 * Reads the protocol's schema files and writes a TypeScript module of types and field tables. A
 * stamp in its first line, hashed from the inputs, decides whether there is anything to do. If so,
 * protobufjs parses the files, and the packages go through several builders of text, which share
 * `fullName` so that their names agree.
 */
import { createHash } from 'node:crypto'
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import protobuf from 'protobufjs'
import { namesIn } from '../art/namesIn.ts'

const folder = 'protocol'
const output = `${folder}/generated/schema.ts`

/**
 * Turns the schema files into one module: an interface for each message, and the fields that the codec works from. Does
 * nothing where it is there and was made from exactly these files, in this way.
 */
export function generateMessages(): void {
  // Sorted, so that the hash does not depend on the order in which the folder is listed.
  const files = namesIn(folder).filter((file) => file.endsWith('.proto')).sort().map((file) => `${folder}/${file}`)
  const hash = createHash('sha256')
  // Names count as well as contents, so a renamed file changes the stamp. This script is an input
  // too: whoever changes the output's form here gets a new module.
  for (const input of [...files, 'scripts/generateMessages.ts']) hash.update(`${input}\n`).update(readFileSync(input))
  const stamp = `// Generated from ${folder}, ${hash.digest('hex').slice(0, 16)}\n`
  if (existsSync(output) && readFileSync(output, 'utf8').startsWith(stamp)) return
  const packages = readPackages(files)
  const head = `import type { FieldSpec } from '../codec'\n`
  mkdirSync(`${folder}/generated`, { recursive: true })
  writeFileSync(output, stamp + [head, ...packages.map(interfacesOf), typesByName(packages), fieldsByName(packages)].join('\n'))
  console.log(`Generated ${output}`)
}

interface Package {
  name: string
  types: protobuf.Type[]
}

function readPackages(files: string[]): Package[] {
  const root = new protobuf.Root()
  // Brings imports and listed files to the same path, so that `a.proto` and `protocol/a.proto` are
  // one file.
  root.resolvePath = (_origin, target) => (target.startsWith(`${folder}/`) ? target : `${folder}/${target}`)
  // Without `keepCase` the names would turn into camel case. `resolveAll` fills in `resolvedType`,
  // by which messages are told from scalars below.
  root.loadSync(files, { keepCase: true }).resolveAll()
  // Only messages directly inside a top-level package are taken, not those declared within another
  // message.
  return root.nestedArray
    .filter((nested) => nested instanceof protobuf.Namespace)
    .map(({ name, nestedArray }) => ({ name, types: nestedArray.filter((type) => type instanceof protobuf.Type) }))
}

function interfacesOf({ name, types }: Package): string {
  return `export declare namespace ${name} {\n${types.map(interfaceOf).join('')}}\n`
}

function interfaceOf(type: protobuf.Type): string {
  if (type.fieldsArray.length === 0) return `  export type ${type.name} = Record<never, never>\n`
  const fields = type.fieldsArray.map((field) => `    ${field.name}: ${typeOf(field)}\n`)
  return `  export interface ${type.name} {\n${fields.join('')}  }\n`
}

function typeOf(field: protobuf.Field): string {
  const scalars: Record<string, string> = { double: 'number', int32: 'number', uint32: 'number', bool: 'boolean', string: 'string' }
  const type = field.resolvedType ? fullName(field.resolvedType) : scalars[field.type]
  // Types outside the list, such as int64, stop the generation before anything is written.
  if (!type) throw new Error(`${field.fullName}: use double or a 32-bit type, not ${field.type}`)
  // Lists are asked about first, as they are never null: a repeated `X` becomes `X[]`, a single
  // one `X | null`, and an int32 plain `number`.
  if (field.repeated) return `${type}[]`
  return field.resolvedType ? `${type} | null` : type
}

function typesByName(packages: Package[]): string {
  const lines = packages.flatMap(({ types }) => types.map((type) => `  '${fullName(type)}': ${fullName(type)}\n`))
  return `export interface MessageTypes {\n${lines.join('')}}\n`
}

function fieldsByName(packages: Package[]): string {
  const lines = packages.flatMap(({ types }) => types.map((type) => {
    const fields = type.fieldsArray.map((field) => {
      // The order is what the codec's `FieldSpec` expects, for example
      // `[1,"itemID","int32",false]`.
      return [field.id, field.name, field.resolvedType ? fullName(field.resolvedType) : field.type, field.repeated]
    })
    return `  '${fullName(type)}': ${JSON.stringify(fields)},\n`
  }))
  return `export const schema: Record<keyof MessageTypes, readonly FieldSpec[]> = {\n${lines.join('')}}\n`
}

function fullName(object: protobuf.ReflectionObject): string {
  // Full names begin with a dot in protobufjs: `.cl2gs.cs_start_fight` becomes
  // `cl2gs.cs_start_fight`.
  return object.fullName.slice(1)
}
