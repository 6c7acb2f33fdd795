/** Where the face of the card stands on the screen, in its popup and below its effects. */
export const cardPlace = { x: -196, y: 330 } as const
