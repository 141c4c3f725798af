/** In a browser the hosted pages share theirs with the client, and the server's sign-out is theirs, too. */
export const deletePageStorage = () => {};
