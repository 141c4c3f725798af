/** The system draws the rows of long lists while the user scrolls. */
export const drawWhileScrolling = () => {};
