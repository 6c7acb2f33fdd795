/** The avatar of a player who has chosen none; every other one is a card's type id. */
export const DefaultHeaderId = 101
