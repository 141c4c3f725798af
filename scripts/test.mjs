import { bundle, bytecodeSize, GALLERY } from './lib/bundle.mjs';
import { provideTestBrowser } from './lib/chromium.mjs';
import { checkImportCycles } from './lib/import-cycles.mjs';
import { checkIndexes } from './lib/indexes.mjs';
import { checkNativeProject } from './lib/native-project.mjs';
import { createReport } from './lib/report.mjs';
import { Complaint, main, run } from './lib/run.mjs';
import { checkTwins } from './lib/twins.mjs';
import { checkTypes } from './lib/types.mjs';

/** How many MB of bytecode the Android client may have. */
const MOST_BYTECODE = 10;

const { check, finish } = createReport();
const tool = (...command) => run('npx', command);

await main(async () => {
  const sources = async () => {
    await check('types', checkTypes);
    await check('import cycles', checkImportCycles);
    await check('indexes of the shared packages', checkIndexes);
    await check("browser's twins", checkTwins);
    await check('formatting', () => tool('prettier', '--check', '.'));
    await check('page of the welcome tour', () => run('node', ['scripts/tour-page.mjs', '--check']));
    await check('API document', () => tool('tsx', 'scripts/api-document.ts', 'dist/api-document.json'));
    await check('native Android project', checkNativeProject);
    await check('shared packages, as others install them', () => run('node', ['scripts/try-packages.mjs']));
  };
  const lint = () => check('lint', () => tool('eslint', '.', '--max-warnings', '0'));
  const units = () =>
    check('unit tests', () => tool('jest', '--selectProjects', 'client', 'node', '--maxWorkers', '4'));

  const browserClients = async () => {
    await check('browser client', () => bundle('web', 'dist/web'));
    // Most of it has just been compiled for the client.
    await check('design system gallery', () => bundle('web', 'dist/gallery', GALLERY));
  };
  const debugClients = () =>
    check('Android client for debugging', async () => {
      await bundle('android', 'dist/phone', { debug: true });
      await bundle('android', 'dist/phone-gallery', { ...GALLERY, debug: true });
    });
  const phones = () => check('every screen on a phone', () => tool('tsx', 'phone/main.ts'));
  const release = async () => {
    await check('Android client', () => bundle('android', 'dist/android'));
    await check('a first message on a phone, with the release', () =>
      tool('tsx', 'phone/main.ts', 'phone/journeys/first-message.ts', 'dist/android'),
    );
    await check('bytecode of the Android client', async (tell) => {
      const size = await bytecodeSize('dist/android');
      tell(`${size.toFixed(1)} MB of at most ${MOST_BYTECODE}`);
      if (size > MOST_BYTECODE) throw new Complaint('The source map in dist/android tells what it is made of.');
    });
  };

  const [CHROMIUM] = await Promise.all([
    provideTestBrowser(),
    sources(),
    // These take longest, so the others leave them the machine at first.
    browserClients(),
    debugClients().then(() => Promise.all([phones(), units(), release(), lint()])),
  ]);
  // By themselves, since a browser that waits for a processor is no sign of a fault.
  await check('browser tests', () => run('npx', ['jest', '--selectProjects', 'browser'], { env: { CHROMIUM } }));
  finish();
});
