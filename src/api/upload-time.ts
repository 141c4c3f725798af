/**
 * The time limit for a request with a picture. On a slow network, the usual limit would end the request while the
 * picture is still being sent.
 */
export const UPLOAD_TIMEOUT_MS = 5 * 60_000;
