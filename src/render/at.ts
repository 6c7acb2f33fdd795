// Safari before 15.4 and the older Chromium inside other apps run the game, but for this.
if (!('at' in Array.prototype)) {
  // oxlint-disable-next-line no-extend-native -- as the browser's own
  Object.defineProperty(Array.prototype, 'at', {
    value(this: readonly unknown[], index: number) {
      return this[index < 0 ? this.length + index : index]
    },
  })
}
