/*
 * Signs in through the page for the mobile client and checks what becomes of the code that it
 * sends back. The page gets the hash of a random verifier, and the exchange takes the verifier
 * itself together with the code, so that the server can compare the two. Each test signs in anew
 * and thus doesn't depend on a code from another one.
 */
import { createHash, randomBytes } from 'node:crypto';

import { setUpBrowser } from './browser';

const browser = setUpBrowser();

const verifier = randomBytes(32).toString('base64url');
const signInPage = (redirectUri: string) =>
  `/auth/mobile?${new URLSearchParams({
    code_challenge: createHash('sha256').update(verifier).digest('base64url'),
    state: 'state-1',
    redirect_uri: redirectUri,
    platform: 'android',
  })}`;

async function signIn(redirectUri: string) {
  const page = await browser.open(signInPage(redirectUri));
  await page.getByLabel('Password').fill('orvane-demo-1');
  await page.getByRole('button', { name: 'Sign in' }).click();
  return page;
}

test('a code from the sign-in page gives one session, and only together with its verifier', async () => {
  const page = await signIn(`${browser.origin}/auth/callback`);
  await page.waitForURL('**/auth/callback?*');
  const { searchParams } = new URL(page.url());
  expect(searchParams.get('state')).toBe('state-1');
  const exchange = async (codeVerifier: string) => {
    const data = { code: searchParams.get('code'), codeVerifier };
    return (await page.request.post('/api/auth/mobile/exchange', { data })).status();
  };
  // Signing in has left cookies in the browser, and `page.request` shares them. Without them, the
  // 200 for the user can only come from the session that the exchange gives.
  await page.context().clearCookies();
  expect(await exchange(verifier)).toBe(200);
  expect((await page.request.get('/api/auth/user/me')).status()).toBe(200);
  expect(await exchange(verifier)).toBe(400);
});

test("a code that was sent with a wrong verifier can't be used any more", async () => {
  const page = await signIn(`${browser.origin}/auth/callback`);
  await page.waitForURL('**/auth/callback?*');
  const code = new URL(page.url()).searchParams.get('code');
  const exchange = (codeVerifier: string) =>
    page.request.post('/api/auth/mobile/exchange', { data: { code, codeVerifier } });
  // The order matters: the wrong verifier uses up the code, so that the right one gets 400 as
  // well.
  expect((await exchange(randomBytes(32).toString('base64url'))).status()).toBe(400);
  expect((await exchange(verifier)).status()).toBe(400);
});

test('no code goes to an address outside the app', async () => {
  const page = await signIn('https://elsewhere.example/auth/callback');
  await page.getByRole('heading', { name: 'This link does not work' }).waitFor();
});
