/** Nothing to do in a browser: the hosted pages share their storage with the client, and the server's sign-out empties it. */
export const deletePageStorage = () => {};

/** The client can't reach the cookies of other sites, and the server's sign-out deletes its own. */
export const deleteCookies = () => {};

/** In a browser, the client can't see what a page of another site loads. */
export const CAN_PAGES_SIGN_IN = true;
