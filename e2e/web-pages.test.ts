import { setUpBrowser } from './browser';
import { signIn } from './sign-in';

const browser = setUpBrowser();

const BASE = 'bseDemo000000000001';
/** The time between two presses. A shorter one would make the second press part of a double tap. */
const PAUSE_MS = 700;

test('pages of the hosted application open in one document, each on its own screen, and recover from failures', async () => {
  const page = await browser.open('about:blank');
  await signIn(page);
  let documents: string[] = [];
  page.on('request', (request) => {
    if (request.resourceType() !== 'document') return;
    // The home may have begun to load the application, too.
    if (request.frame() === page.mainFrame()) documents = [];
    else documents.push(request.url());
  });
  await page.goto(`/web/base/${BASE}/dashboard/dshDemo000000000001`);
  const hosted = page.frameLocator('iframe[title=Orvane]');
  const title = (text: string) => page.getByText(text, { exact: true }).last();
  const back = async () => {
    await page.getByRole('button', { name: 'Back' }).last().click();
    await hosted.getByRole('heading', { name: 'Board figures' }).waitFor();
    await page.waitForTimeout(PAUSE_MS);
  };

  await hosted.getByText('Figures of last month, on a screen of their own').click();
  await hosted.getByRole('heading', { name: 'Figures of last month' }).waitFor();
  await title('Figures of last month').waitFor();
  await page.waitForTimeout(PAUSE_MS);
  await back();
  await title('Board figures').waitFor();
  expect(documents).toHaveLength(1);

  const download = page.waitForEvent('download');
  await hosted.getByText('Download Visits as a file').click();
  expect((await download).suggestedFilename()).toBe('Visits.csv');

  await hosted.getByText('A page that the server fails to make').click();
  await page.getByText('Failed to load page').waitFor();
  await back();

  // The client itself is still signed in. So it loads the page anew with a new session, and the user has to do nothing.
  const signInPage = page.waitForRequest(/\/auth\/login/);
  await hosted.getByText('Let the sign-in of this page run out').click();
  await signInPage;
  await hosted.getByText('Talk to Nuvik about it').click();
  await page.getByRole('textbox', { name: 'Message Nuvik' }).waitFor();
});

test("the browser's first way back leads out of a hosted page that has taken another document", async () => {
  const page = await browser.open('about:blank');
  await signIn(page, `/base/${BASE}`);
  await page.getByRole('button', { name: 'More' }).first().click();
  await page.getByText('Trash').click();
  await page.frameLocator('iframe[title=Orvane]').getByText('Not in the demo').first().waitFor();
  await page.evaluate(() => history.back());
  await page.waitForURL(`/base/${BASE}`);
});
