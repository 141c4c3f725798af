/** A browser has gestures of its own, and a mouse that is dragged over a text selects it. */
export const answersSwipes = false;
