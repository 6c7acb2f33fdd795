/**
 * Scripts that others put into the page may add to all lists and objects. The drawing library goes through its parts with
 * `for…in` when it starts, and before it draws in a new way: it would take the additions for parts.
 */
export function hideAdditions(): void {
  for (const prototype of [Object.prototype, Array.prototype]) {
    for (const name of Object.keys(prototype)) Reflect.defineProperty(prototype, name, { enumerable: false })
  }
}
