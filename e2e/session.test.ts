import type { Page, Route } from 'playwright-core';

import { findMarks, MARK, markAccount, readStores, untilStored } from './account-mark';
import { setUpBrowser } from './browser';
import { clockOf } from './clock';
import { signIn, signInByHand, startSession } from './sign-in';
import { COLLEAGUE_LOGIN } from '../demo-server/users';

const browser = setUpBrowser();

const home = (page: Page) => page.getByText('Weekly report for the board');
const login = (page: Page) => page.getByRole('button', { name: 'Sign in with email' });

async function signOut(page: Page) {
  await page.getByRole('button', { name: 'Settings' }).click();
  await page.getByRole('button', { name: 'Sign out' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Sign out' }).click();
  await login(page).waitFor();
}

/** The client has stored everything that it still had to store after this time. */
const allWritten = (page: Page) => page.waitForTimeout(3500);

const ACCOUNT = /usrDemo|Mira|Weekly report|chtDemo|bseDemo|orvane_session/;

test('sign in with the code exchange, and stay signed in', async () => {
  const page = await browser.open();
  await signInByHand(page);
  await home(page).waitFor();

  // The home appears from what is stored, even if the server does not answer.
  await untilStored(page, 'Weekly report');
  await page.route('**/api/**', () => {});
  await page.reload();
  await home(page).waitFor();
  expect(await login(page).count()).toBe(0);

  // Another release, whose scripts have other names, may expect another form of it.
  await page.route('/', async (route) => {
    const response = await route.fetch();
    await route.fulfill({ response, body: (await response.text()).replaceAll('.js" defer', '.js?next" defer') });
  });
  await page.reload();
  await page.getByRole('button', { name: 'New chat' }).waitFor();
  expect(await home(page).count()).toBe(0);
});

test('who opens a link to a chat and has to sign in first begins at the home, and no address keeps the link', async () => {
  const page = await browser.open('/chat/bseDemo000000000001/chtDemo000000000001');
  await login(page).waitFor();
  expect(page.url()).toBe(`${browser.origin}/login`);
  await signInByHand(page);
  await home(page).waitFor();
  expect(page.url()).toBe(`${browser.origin}/`);
});

test('a sign-in is finished also when its user looks at the client in between, and its page hides from that', async () => {
  const page = await browser.open();
  await page.context().route('**/auth/login?*', async (route) => {
    if (route.request().method() !== 'GET') return route.continue();
    const response = await route.fetch();
    await route.fulfill({ response, headers: { ...response.headers(), 'cross-origin-opener-policy': 'same-origin' } });
  });
  await login(page).click();
  const popup = page.waitForEvent('popup');
  await page.getByRole('button', { name: 'Agree and continue' }).click();
  const form = await popup;
  await form.getByLabel('Password').fill('orvane-demo-1');
  await page.bringToFront();
  // The client no longer waits for the window.
  await login(page).and(page.locator(':enabled')).click({ trial: true });
  await form.getByRole('button', { name: 'Sign in' }).click();
  await home(page).waitFor();
});

test("without a code exchange, the user signs in on the server's login page", async () => {
  const page = await browser.open('about:blank');
  await page.route('**/api/admin/setting/public', async (route) => {
    const setting = await (await route.fetch()).json();
    await route.fulfill({ json: { ...setting, mobileAuthExchange: false } });
  });
  await page.goto('/');
  await login(page).click();
  await page.getByRole('button', { name: 'Agree and continue' }).click();
  const form = page.frameLocator('iframe');
  await form.getByLabel('Password').fill('orvane-demo-1');
  await form.getByRole('button', { name: 'Sign in' }).click();
  await home(page).waitFor();
});

test('without a last user, a server that is down is asked again until it answers', async () => {
  const page = await browser.open('about:blank');
  await page.route('**/api/**', (route) => route.abort());
  await page.goto('/');
  await page.getByText('Cannot reach the server').waitFor();
  await page.unrouteAll();
  await login(page).waitFor();
});

test('a server that takes long at a first start is not called unreachable, and the user can name another one meanwhile', async () => {
  const page = await browser.open('about:blank');
  await page.route('**/api/**', () => {});
  await page.goto('/');
  await page.getByRole('button', { name: 'Retry' }).waitFor();
  expect(await page.getByRole('heading').allTextContents()).toEqual(['Loading…']);
  await page.getByRole('button', { name: 'Sign in to another server' }).click();
  await page.getByRole('button', { name: 'Change server' }).waitFor();
});

test('a Wi-Fi log-in page that answers every call changes nothing, neither now nor at the next start', async () => {
  const page = await browser.open('about:blank');
  await signIn(page);
  await untilStored(page, 'Weekly report');
  await page.route('**/api/**', (route) =>
    route.fulfill({ contentType: 'text/html', body: '<!doctype html><title>Welcome to our Wi-Fi</title>' }),
  );
  await page.reload();
  await home(page).first().waitFor();
  await allWritten(page);
  expect(await readStores(page)).not.toContain('Wi-Fi');
  await page.unrouteAll();
  await page.reload();
  await home(page).first().waitFor();
});

/** Signs in to a server that gives the same answer to every read, except to the question who is signed in. */
async function openAmong(json: unknown, path: string) {
  const page = await browser.open('about:blank');
  await startSession(page);
  await page.route(/\/api\/(?!auth\/user\/me)/, (route) =>
    route.request().method() === 'GET' ? route.fulfill({ json }) : route.continue(),
  );
  await page.goto(path);
  return page;
}

test.each([[{}], [[null]], ['x'], [{ list: {}, onboarding: 0, projects: [{ chats: {} }], cards: {} }]])(
  'a server that answers %j does not keep the user from the settings',
  async (odd) => {
    const page = await openAmong(odd, '/');
    await page.getByRole('button', { name: 'Agree and continue' }).click();
    await page.getByText('Retry').first().waitFor();
    await page.getByRole('button', { name: 'Settings' }).click();
    await page.getByRole('button', { name: 'Sign out' }).waitFor();
  },
);

test('when a screen can’t be drawn, the user can sign out and choose another server', async () => {
  const page = await openAmong({ length: 1, socialAuthProviders: {} }, '/devices');
  await page.getByText('Something went wrong').waitFor();
  await page.getByRole('button', { name: 'Sign out' }).click();
  await page.getByRole('button', { name: 'Change server' }).click();
  await page.getByRole('textbox', { name: 'Server URL' }).waitFor();
});

test("if somebody else's session has taken the place of the user's, it ends and does not come back", async () => {
  const page = await browser.open('about:blank');
  await signIn(page);
  // No request of the former session is under way then: the server would refuse it.
  await page.goto('about:blank');
  await startSession(page, COLLEAGUE_LOGIN);
  // The login screen comes before the server has ended that session.
  const isOver = page.waitForResponse('**/api/auth/signout');
  for (let start = 0; start < 2; start++) {
    await page.goto('/');
    await login(page).waitFor();
    await isOver;
  }
});

test('who returns from connecting a service and is no longer signed in can sign in', async () => {
  const page = await browser.open('/integrations/callback?status=connected&provider=github');
  await login(page).waitFor();
});

test('nothing of an account is left after signing out', async () => {
  const page = await browser.open('about:blank');
  await signIn(page);
  await markAccount(page);
  for (const path of [
    '/notifications',
    '/base/bseDemo000000000001',
    '/base/bseDemo000000000001/app/appDemo000000000001',
  ]) {
    await page.goto(path);
    await page.getByText(MARK).filter({ visible: true }).first().waitFor();
  }
  await page.goto('/');
  await home(page).first().click();
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await page.getByRole('button', { name: 'New chat' }).click();
  const composer = page.getByRole('textbox', { name: 'Message' }).last();
  await composer.fill(`2 paragraphs ${MARK}`);
  await page.getByRole('button', { name: 'Send', exact: true, disabled: false }).last().click();
  await page.getByRole('button', { name: 'Good reply' }).waitFor();
  await composer.fill(`Not sent ${MARK}`);
  await untilStored(page, `Not sent ${MARK}`);

  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await signOut(page);
  await allWritten(page);
  expect(await findMarks(page)).toEqual([]);
  expect(await readStores(page)).not.toMatch(ACCOUNT);
  expect((await page.request.get('/api/auth/user/me')).status()).toBe(401);
});

test('a session that was ended on another device ends here with the next call', async () => {
  const page = await browser.open('about:blank');
  await signIn(page);
  await page.context().clearCookies();
  await page.reload();
  await login(page).waitFor();
  expect(await readStores(page)).not.toMatch(ACCOUNT);
});

/**
 * The question whether a server answers. Once one does, the client fetches a missing file by itself, and "Retry" would be gone
 * before a slow test can press it.
 */
const isQuestion = (route: Route) => route.request().method() === 'HEAD';

test.each<[string, (route: Route) => Promise<void>, RegExp]>([
  ['the connection is lost', (route) => route.abort(), /^Connection lost/],
  [
    'it was cut on its way',
    (route) => (isQuestion(route) ? route.abort() : route.fulfill({ body: '__d(' })),
    /^Connection lost/,
  ],
  ['the server has a newer client', (route) => route.fulfill({ status: 404 }), /^Something went wrong/],
  // As a script, this page is a comment.
  ['its first page comes instead', (route) => route.fulfill({ body: '<!-- Orvane -->' }), /^Something went wrong/],
])('a screen whose file can not be loaded, since %s, says so, and "Retry" opens it', async (_case, answer, reason) => {
  const page = await browser.open('about:blank');
  await page.route('**/chat-screen-*', answer);
  const isLoadedAhead = page.waitForRequest('**/chat-screen-*');
  await signIn(page);
  await isLoadedAhead;
  await home(page).click();
  await page.getByText(reason).waitFor();
  await page.getByRole('button', { name: 'Back' }).waitFor();
  await page.route('**/chat-screen-*', (route) => (isQuestion(route) ? answer(route) : route.continue()));
  await page.getByRole('button', { name: 'Retry' }).click();
  await page.getByRole('textbox', { name: 'Message' }).waitFor();
});

test('a screen whose file comes in part keeps its "Retry" while the client tries again, and opens by itself in the end', async () => {
  const page = await browser.open('about:blank');
  await page.route('**/chat-screen-*', (route) => route.fulfill({ body: '__d(' }));
  await signIn(page);
  await home(page).click();
  const retry = await page.getByRole('button', { name: 'Retry' }).elementHandle();
  for (let tries = 0; tries < 3; tries++) {
    await page.waitForRequest((request) => /chat-screen-/.test(request.url()) && request.resourceType() === 'script');
  }
  expect(await retry!.evaluate((button) => button.isConnected)).toBe(true);
  // Without any route, what the client has just asked for would never be answered.
  await page.route('**/chat-screen-*', (route) => route.continue());
  await page.getByRole('textbox', { name: 'Message' }).waitFor();
});

test('a sheet of the composer whose file can not be loaded says so, and "Retry" opens it', async () => {
  const page = await browser.open('about:blank');
  await page.route('**/sheets-*', (route) => route.abort());
  await signIn(page);
  await home(page).click();
  await page.getByRole('button', { name: 'Add', exact: true }).click();
  await page.getByText(/^Connection lost/).waitFor();
  await page.route('**/sheets-*', (route) => (isQuestion(route) ? route.abort() : route.continue()));
  await page.getByRole('button', { name: 'Retry' }).click();
  await page.getByRole('button', { name: 'Mention' }).waitFor();
});

test('a first visit whose tour can not be loaded says so, and "Retry" shows it', async () => {
  const page = await browser.open('about:blank', { isFirstRun: true });
  await page.route('**/first-run-*', (route) => route.fulfill({ status: 404 }));
  await page.goto('/');
  await page.getByText('Something went wrong').waitFor();
  await page.unrouteAll();
  await page.getByRole('button', { name: 'Retry' }).click();
  await page.frameLocator('iframe').getByRole('button', { name: 'Next scene' }).waitFor();
});

test('a chat bar and a preview that can not be loaded say so in their places, once somebody wants them', async () => {
  const page = await browser.open('about:blank');
  await page.route('**/{screen-modals,chat-bar-layer}-*', (route) => route.fulfill({ status: 404 }));
  await signIn(page);
  const trouble = page.getByText('Something went wrong');
  await page.goto('/base/bseDemo000000000001');
  await trouble.waitFor();
  await page.getByRole('button', { name: 'Visit planner', exact: true }).waitFor();

  await page.goto('/chat/bseDemo000000000005/chtDemo000000000062');
  const file = page.getByRole('button', { name: 'Report.pdf' });
  await file.waitFor();
  expect(await trouble.count()).toBe(0);
  await file.click();
  await page.getByRole('dialog').getByText('Something went wrong').waitFor();
});

test('a screen whose file is missing for want of a connection opens once that is back, and asks little before', async () => {
  const page = await browser.open('about:blank');
  const clock = await clockOf(page);
  let [requests, isBack] = [0, false];
  await page.route('**/chat-screen-*', (route) => {
    requests += 1;
    return isBack ? route.continue() : route.abort();
  });
  const isLoadedAhead = page.waitForRequest('**/chat-screen-*');
  await signIn(page);
  await isLoadedAhead;
  await home(page).click();
  await page.getByText(/^Connection lost/).waitFor();
  requests = 0;
  await page.waitForTimeout(5000);
  expect(requests).toBeLessThan(4);
  await clock.stop();
  // The next question may have been due by then. It still gets no answer.
  await page.waitForTimeout(500);
  [requests, isBack] = [0, true];
  while (!requests) for (const isOffline of [true, false]) await page.context().setOffline(isOffline);
  await clock.goOn();
  await page.getByRole('textbox', { name: 'Message' }).waitFor();
});

test('the client starts by itself after one of its first scripts was lost on the way', async () => {
  const page = await browser.open('about:blank');
  await page.route('**/js/web/index-*', (route) => route.abort(), { times: 1 });
  await signIn(page);
});

test('a screen that does not exist leads to the home', async () => {
  const page = await browser.open('about:blank');
  await signIn(page, '/nowhere');
  await page.getByRole('link', { name: 'Go home' }).click();
  await home(page).first().waitFor();
  expect(await page.getByText('This screen does not exist').count()).toBe(0);
});
