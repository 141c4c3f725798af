/**
 * The time limit for a request with a picture or a recording. On a slow network, the usual limit would end the request while
 * the file is still being sent, or while the server still works on it.
 */
export const UPLOAD_TIMEOUT_MS = 5 * 60_000;
