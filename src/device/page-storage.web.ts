/** In a browser the hosted pages share theirs with the client, and the server's sign-out is theirs, too. */
export const deletePageStorage = () => {};

/** Those of another site are out of reach here, and the server's sign-out takes its own. */
export const deleteCookies = () => {};

/** Nobody sees here what the page of another site loads. */
export const CAN_PAGES_SIGN_IN = true;
