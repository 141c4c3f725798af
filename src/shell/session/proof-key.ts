import { sha256 } from '@/device/sha-256';

/** Rewrites base64 text in the alphabet that needs no escaping in an address. */
export const toBase64Url = (base64: string) => base64.replaceAll('+', '-').replaceAll('/', '_').replace(/=+$/, '');

function randomText(bytes: number): string {
  return toBase64Url(btoa(String.fromCharCode(...crypto.getRandomValues(new Uint8Array(bytes)))));
}

/** The secret that proves who began a sign-in; the server first sees its digest only (RFC 7636). */
export const createCodeVerifier = () => randomText(32);

export const createCodeChallenge = async (verifier: string) => toBase64Url(await sha256(verifier));

/** Tells the answer to one's own request from that to a request somebody else made up. */
export const createState = () => randomText(16);
