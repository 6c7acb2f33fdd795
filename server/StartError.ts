/** Why the server cannot start, and what to do about it, for whoever starts it. */
export class StartError extends Error {}
