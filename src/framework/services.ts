import type { Node, Point } from '../engine/Node'

/** What the framework needs of the features above it; each is set by the app at the start. */
export const services = {
  /** Id of the player whose values are stored; 0 until they have arrived. */
  playerId: (): number => 0,
  /** The channel that chooses the folder on the content server. */
  mainChannel: (): string => 'local',
  /** Unix time on the server's clock, in seconds. */
  serverTime: (): number => 0,
  /** Whether the server still has to answer something. */
  isAnswerDue: (): boolean => false,
  playerLevel: (): number => 1,
  /** How many main stages the player has unlocked. */
  unlockedMainStages: (): number => 1,
  /** Whether the place of a jump link can be visited. */
  canJump: (_jumpId: number): boolean => false,
  /** Starts the publisher's SDK. */
  startSdk(): void {},
  /** Plays an effect of the effect table below a node, at a world position. */
  showEffect(_effectId: number, _parent: Node, _position: Point): void {},
}
