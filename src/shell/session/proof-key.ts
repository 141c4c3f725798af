import { sha256 } from '@/device/sha-256';

/** Writes base64 text with letters that need no encoding in an address. */
export const toBase64Url = (base64: string) => base64.replaceAll('+', '-').replaceAll('/', '_').replace(/=+$/, '');

function randomText(bytes: number): string {
  return toBase64Url(btoa(String.fromCharCode(...crypto.getRandomValues(new Uint8Array(bytes)))));
}

/** Makes the secret that proves who has begun a sign-in. At first the server only gets a digest of it (RFC 7636). */
export const createCodeVerifier = () => randomText(32);

export const createCodeChallenge = async (verifier: string) => toBase64Url(await sha256(verifier));

/**
 * Makes a random text that comes back with the answer. It shows that the answer belongs to our own request, and not to one
 * that somebody else has made up.
 */
export const createState = () => randomText(16);
