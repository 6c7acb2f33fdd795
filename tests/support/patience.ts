/** Milliseconds within which a thing that a test waits for must happen, however busy the machine is. */
export const PATIENCE = 60_000
