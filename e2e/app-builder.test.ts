import { HAND_OVER_FILES, readHandedFile } from '@/device/views/page-files';

import { setUpBrowser } from './browser';
import { holdBack } from './hold-back';
import { signIn } from './sign-in';

const browser = setUpBrowser();

test('an app grows with each message to the agent and keeps what was typed in it; its first message is sent once, even if the user leaves at once', async () => {
  const page = await browser.open('about:blank');
  await signIn(page);
  await page.request.put('/demo/pace', { data: 5 });
  const said: string[] = [];
  page.on('request', (request) => /\/app\/\w+\/chat$/.test(request.url()) && said.push(request.method()));

  await page.getByRole('tab', { name: 'Apps' }).click();
  await page.getByRole('button', { name: 'New chat' }).last().click();
  await page.getByRole('textbox').fill('Quiz for new people');
  await page.getByRole('button', { name: 'Send' }).dblclick();
  await page.waitForURL(/\/app\//);
  await page.goBack();
  // A banner about the finished reply may have the name as well.
  await page
    .getByRole('button', { name: /Quiz for new people/ })
    .first()
    .click();
  await page.getByText('Version 1 is ready').waitFor();

  const app = page.locator('iframe[title="Quiz for new people"]').contentFrame();
  await page.getByRole('button', { name: 'View app' }).click();
  await app.getByRole('textbox').fill('Half a note');
  await page.getByRole('button', { name: 'Back', exact: true }).last().click();
  await page.getByRole('textbox').fill('Larger letters');
  await page.getByRole('button', { name: 'Send' }).click();
  await page.getByRole('button', { name: 'View app' }).click();
  await app.getByText('Larger letters').waitFor();
  expect(await app.getByRole('textbox').inputValue()).toBe('Half a note');
  expect(said).toEqual(['POST', 'POST']);
});

test('a first message survives the end of the client while its app is made, and is sent even if the user has left the screen', async () => {
  const page = await browser.open('about:blank');
  await signIn(page);
  await page.route(/\/base\/\w+\/app$/, (route) => route.request().method() === 'GET' && route.continue());
  const composer = page.getByRole('textbox', { name: 'Message' });
  await page.goto('/new?surface=apps');
  await composer.fill('Quiz for new people');
  const asked = page.waitForRequest((request) => request.method() === 'POST' && request.url().endsWith('/app'));
  await page.getByRole('button', { name: 'Send', disabled: false }).click();
  await asked;
  await page.reload();
  await page.waitForFunction(() => document.querySelector('textarea')?.value === 'Quiz for new people');

  await page.unrouteAll();
  await page.request.post('/demo/faults', { data: { path: '/app$', method: 'POST', delayMs: 1000 } });
  const made = page.waitForResponse((answer) => answer.request().method() === 'POST' && answer.url().endsWith('/app'));
  const said = page.waitForRequest(/\/app\/\w+\/chat$/);
  await page.getByRole('button', { name: 'Send', disabled: false }).click();
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await page.getByRole('tab', { name: 'Apps' }).click();
  await page
    .getByRole('button', { name: /Quiz for new people/ })
    .first()
    .waitFor();
  await Promise.all([made, said]);
  expect(new URL(page.url()).pathname).toBe('/');
});

test('the title of an app names the newest version, even if that was built while the chat was still on its way', async () => {
  const page = await browser.open('about:blank');
  const path = '/base/bseDemo000000000001/app/appDemo000000000001?page=chat';
  const answer = await holdBack(page, 'GET', /\/messages\?/);
  await signIn(page, path);
  await page.getByText('App chat · v4').waitFor();

  const elsewhere = await page.context().newPage();
  await elsewhere.goto(path);
  await elsewhere.getByRole('textbox', { name: 'Message Nuvik' }).fill('Larger letters');
  await elsewhere.getByRole('button', { name: 'Send', disabled: false }).click();
  await elsewhere.getByText('Version 5 is ready').waitFor();
  answer();
  await page.getByText('App chat · v5').waitFor();
});

test('the page of an app keeps its state while the device is folded and unfolded', async () => {
  const open = { width: 1280, height: 800 };
  const page = await browser.open('about:blank', { viewport: open });
  // A browser that has much to do tells late that its window has another size.
  await page.addInitScript(() => {
    visualViewport!.addEventListener('resize', (event) => {
      if (!event.isTrusted) return;
      event.stopImmediatePropagation();
      setTimeout(() => visualViewport!.dispatchEvent(new Event('resize')), 300);
    });
  });
  await signIn(page, '/base/bseDemo000000000001/app/appDemo000000000001');
  const app = page.locator('iframe[title="Visit planner"]').contentFrame();
  await app.getByRole('link', { name: 'Visits' }).click();
  const heading = app.locator('h2');
  await app.getByText('This week').waitFor();
  await heading.evaluate((element) => (element.textContent = 'Half a form'));
  for (const viewport of [{ width: 412, height: 915 }, open]) {
    await page.setViewportSize(viewport);
    await page.waitForTimeout(1000);
    while ((await heading.boundingBox())!.x >= viewport.width) await page.waitForTimeout(50);
    expect(await heading.textContent()).toBe('Half a form');
  }
});

test('a file that the page of an app makes itself is saved by a browser, and on a phone the page hands it to the client', async () => {
  const page = await browser.open('about:blank');
  await signIn(page, '/base/bseDemo000000000001/app/appDemo000000000001');
  const app = page.locator('iframe[title="Visit planner"]').contentFrame();
  await app.getByRole('link', { name: 'Visits' }).click();
  const download = page.waitForEvent('download');
  await app.getByRole('button', { name: 'Make a file of the list' }).click();
  expect((await download).suggestedFilename()).toBe('Visits.txt');

  await page.goto('/preview/appDemo000000000001/visits');
  const messages: string[] = [];
  await page.exposeFunction('post', (message: string) => messages.push(message));
  await page.evaluate(`window.ReactNativeWebView = { postMessage: post }; ${HAND_OVER_FILES}`);
  await page.getByRole('button', { name: 'Make a file of the list' }).click();
  while (!messages.length) await page.waitForTimeout(20);
  const file = readHandedFile(messages[0], browser.origin);
  expect(file).toMatchObject({ url: browser.origin, disposition: 'filename="Visits.txt"', type: 'text/plain' });
  expect(Buffer.from(file!.content!, 'base64').toString()).toBe(await page.getByRole('list').textContent());
});
