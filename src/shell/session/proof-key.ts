import { CryptoDigestAlgorithm, CryptoEncoding, digestStringAsync } from 'expo-crypto';

/** Rewrites base64 text in the alphabet that needs no escaping in an address. */
export const toBase64Url = (base64: string) => base64.replaceAll('+', '-').replaceAll('/', '_').replace(/=+$/, '');

function randomText(bytes: number): string {
  return toBase64Url(btoa(String.fromCharCode(...crypto.getRandomValues(new Uint8Array(bytes)))));
}

/** The secret that proves who began a sign-in; the server first sees its digest only (RFC 7636). */
export const createCodeVerifier = () => randomText(32);

export async function createCodeChallenge(verifier: string): Promise<string> {
  return toBase64Url(
    await digestStringAsync(CryptoDigestAlgorithm.SHA256, verifier, { encoding: CryptoEncoding.BASE64 }),
  );
}

/** Tells the answer to one's own request from that to a request somebody else made up. */
export const createState = () => randomText(16);
