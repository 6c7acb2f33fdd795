const classIds = new Map<unknown, string>()

/** A name that all instances of one class share and no other class has. */
export function classIdOf(instance: object): string {
  const known = classIds.get(instance.constructor)
  if (known) return known
  const id = String(classIds.size + 1)
  classIds.set(instance.constructor, id)
  return id
}

export function mediatorNameOf(instance: object): string {
  return `Mediator_ ${instance.constructor.name}_${classIdOf(instance)}`
}
