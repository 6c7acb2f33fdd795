const reported = new Set<string>()

/** Tells in the console what is wrong with the data; the fight goes on without it. */
export function reportOnce(text: string): void {
  if (reported.has(text)) return
  reported.add(text)
  console.error(text)
}
