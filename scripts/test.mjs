import { bundle, bytecodeSize, GALLERY } from './lib/bundle.mjs';
import { provideTestBrowser } from './lib/chromium.mjs';
import { checkImportCycles } from './lib/import-cycles.mjs';
import { checkNativeProject } from './lib/native-project.mjs';
import { createReport } from './lib/report.mjs';
import { Complaint, main, run } from './lib/run.mjs';
import { checkTypes } from './lib/types.mjs';

/** How many MB of bytecode the Android client may have. */
const MOST_BYTECODE = 10;

const { check, finish } = createReport();
const tool = (...command) => run('npx', command);

await main(async () => {
  const CHROMIUM = await provideTestBrowser();

  const sources = async () => {
    await check('types', checkTypes);
    await check('import cycles', checkImportCycles);
    await check('formatting', () => tool('prettier', '--check', '.'));
    await check('page of the welcome tour', () => run('node', ['scripts/tour-page.mjs', '--check']));
    await check('API document', () => tool('tsx', 'scripts/api-document.ts', 'dist/api-document.json'));
    await check('native Android project', checkNativeProject);
  };
  const packages = () =>
    check('shared packages, as others install them', () => run('node', ['scripts/try-packages.mjs']));
  const lint = () => check('lint', () => tool('eslint', '.', '--max-warnings', '0'));
  const units = () =>
    check('unit tests', () => tool('jest', '--selectProjects', 'client', 'node', '--maxWorkers', '4'));
  const clients = () =>
    Promise.all([
      check('browser client', () => bundle('web', 'dist/web')),
      check('design system gallery', () => bundle('web', 'dist/gallery', GALLERY)),
      check('Android client', async () => {
        await bundle('android', 'dist/android');
        // For debugging, on the phone that is tested.
        await bundle('android', 'dist/phone', { debug: true });
        await bundle('android', 'dist/phone-gallery', { ...GALLERY, debug: true });
      }),
    ]);
  const phones = () => check('every screen on a phone', () => tool('tsx', 'phone/main.ts'));
  const release = () =>
    check('a first message on a phone, with the release', () =>
      tool('tsx', 'phone/main.ts', 'phone/journeys/first-message.ts', 'dist/android'),
    );
  const bytecode = () =>
    check('bytecode of the Android client', async (tell) => {
      const size = await bytecodeSize('dist/android');
      tell(`${size.toFixed(1)} MB of at most ${MOST_BYTECODE}`);
      if (size > MOST_BYTECODE) throw new Complaint('The source map in dist/android tells what it is made of.');
    });

  await Promise.all([clients(), units(), lint(), sources()]);
  await Promise.all([phones(), release(), bytecode(), packages()]);
  // By themselves, since a browser that waits for a processor is no sign of a fault.
  await check('browser tests', () =>
    run('npx', ['jest', '--selectProjects', 'browser', '--maxWorkers', '5'], { env: { CHROMIUM } }),
  );
  finish();
});
