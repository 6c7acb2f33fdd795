/** The occasions on which a purchase is offered. */
export const RecommendItemSceneID = {
  AddAP: 1,
  APNoEnough: 2,
  AddMazeTicket: 3,
  MazeTicketNotEnough: 4,
  TowerTicketNotEnough: 5,
  AddTowerTicket: 6,
  WorldBossTicketNotEnough: 7,
  AddWorldBossTicket: 8,
} as const
export type RecommendItemSceneID = (typeof RecommendItemSceneID)[keyof typeof RecommendItemSceneID]
