/**
 * For a request that carries a picture: on a slow network, the client's own time limit would end it while it is still being
 * sent.
 */
export const UPLOAD_TIMEOUT_MS = 5 * 60_000;
