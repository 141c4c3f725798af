// One or several browser tests by themselves: `npm run test:browser -- sign-in`.
import { build, GALLERY } from './lib/bundle.mjs';
import { provideTestBrowser } from './lib/chromium.mjs';
import { handOver, main } from './lib/run.mjs';

await main(async () => {
  const CHROMIUM = await provideTestBrowser();
  await build('web', 'dist/web');
  await build('web', 'dist/gallery', GALLERY);
  const names = process.argv.slice(2);
  await handOver('npx', ['jest', '--selectProjects', 'browser', '--', ...names], { CHROMIUM });
});
