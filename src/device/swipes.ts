/** Whether a page may take a finger's swipe for itself. */
export const answersSwipes = true;
