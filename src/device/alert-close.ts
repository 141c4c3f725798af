/** The button of a dialog that only tells something. The client sets its text in the user's language. */
export const alertClose = { text: 'OK' };
