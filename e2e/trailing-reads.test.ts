import type { Page } from 'playwright-core';

import { setUpBrowser } from './browser';
import { signIn } from './sign-in';

const browser = setUpBrowser();

// What the client reads tells of each change two seconds late.
beforeAll(() => fetch(`${browser.origin}/demo/habits`, { method: 'PUT', body: JSON.stringify({ trailMs: 2000 }) }));

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

async function open(path: string) {
  const page = await browser.open('about:blank');
  await signIn(page, path);
  return page;
}

test('a new prompt outlives a change of the schedule right after it', async () => {
  const page = await open('/routine/bseDemo000000000001/rtnDemo000000000001');
  await page.getByRole('textbox', { name: 'What should the agent do on every run?' }).fill('Tell me the news');
  const change = page.waitForResponse(
    async (answer) => answer.request().method() === 'PUT' && (await answer.text()).includes('BYDAY=MO,TU'),
  );
  await page.getByText('Repeat').tap();
  await page.getByRole('dialog').getByText('Weekdays').tap();
  expect((await (await change).json()).config.prompt).toBe('Tell me the news');
});

test('a role that was chosen, a new name and a deletion are to be seen after some seconds', async () => {
  const members = await open('/space/spcDemo000000000001/invite');
  await button(members, 'Jonas Lindqvist, Creator').tap();
  await members.getByRole('dialog').getByText('Viewer').tap();
  // For six seconds the client shows the choice, whatever it reads.
  const choiceEnds = members.waitForTimeout(7000);

  const tree = await open('/base/bseDemo000000000001');
  await button(tree, 'Actions for "Morning summary"').tap();
  await button(tree, 'Rename').tap();
  await tree.getByRole('dialog').getByRole('textbox').fill('Evening summary');
  await tree.keyboard.press('Enter');
  await button(tree, 'Actions for "Welcome mail"').tap();
  await button(tree, 'Delete').tap();
  await tree.getByRole('dialog', { name: 'Delete' }).getByRole('button', { name: 'Delete' }).last().tap();
  await button(tree, 'Evening summary').waitFor();
  await button(tree, 'Welcome mail').waitFor({ state: 'detached' });

  await choiceEnds;
  await button(members, 'Jonas Lindqvist, Viewer').waitFor();
});
