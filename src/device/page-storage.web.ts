/** Nothing to do in a browser: the hosted pages share their storage with the client, and the server's sign-out empties it. */
export const deletePageStorage = () => {};

/** The client can't reach the cookies of other sites, and the server's sign-out deletes its own. */
export const deleteCookies = () => {};

/** A browser shows the cookie of the session to no script. */
export const SHOWS_COOKIES = false;

export const readCookies = () => undefined;
