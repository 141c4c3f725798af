/**
 * In a browser no page reacts to swipes: browsers have gestures of their own, and dragging a mouse over a text selects it.
 */
export const answersSwipes = false;
