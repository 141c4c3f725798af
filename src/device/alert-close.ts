/** What closes a dialog that only tells something. The texts of the client set it. */
export const alertClose = { text: 'OK' };
