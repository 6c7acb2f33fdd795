/**
 * Resolves after the given seconds, which the timer takes as milliseconds.
 */
export function pause(seconds: number): Promise<void> {
  return new Promise((done) => setTimeout(done, seconds * 1000))
}
