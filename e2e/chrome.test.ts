import { setUpBrowser } from './browser';

const browser = setUpBrowser('dist/gallery');

test('the bars are always those of the page in front', async () => {
  const page = await browser.open('/chrome');
  const search = page.getByLabel('Search');
  const message = page.getByLabel('Message');
  await search.waitFor();
  await page.getByText('Quarterly planning').first().click();
  await message.waitFor();
  await search.waitFor({ state: 'hidden' });
  await page.getByLabel('Back').last().click();
  await search.waitFor();
  await message.waitFor({ state: 'hidden' });
});

test('a page with two layouts shows the bars of the one in use', async () => {
  const page = await browser.open('/chrome');
  await page.getByText('Office inventory').first().click();
  await page.getByLabel('Show preview').click();
  await page.getByLabel('Back').last().waitFor({ state: 'hidden' });
  await page.getByLabel('Show chat').click();
  await page.getByLabel('Back').last().waitFor();
});
