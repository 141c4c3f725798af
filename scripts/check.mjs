// While working: types, lint, formatting, and the tests of what was changed, or of the last commit when nothing was.
import { checkImportCycles } from './lib/import-cycles.mjs';
import { checkIndexes } from './lib/indexes.mjs';
import { createReport } from './lib/report.mjs';
import { main, run } from './lib/run.mjs';
import { checkTwins } from './lib/twins.mjs';
import { checkTypes } from './lib/types.mjs';

const { check, finish } = createReport();

await main(async () => {
  const isChanged = Boolean(await run('git', ['status', '--porcelain']));
  const changed = isChanged ? '--onlyChanged' : '--lastCommit';
  await Promise.all([
    check('types', checkTypes),
    check('lint', () =>
      run('npx', ['eslint', '.', '--cache', '--cache-location', 'dist/eslint', '--max-warnings', '0']),
    ),
    check('formatting', () => run('npx', ['prettier', '--check', '.', '--cache', '--cache-location', 'dist/prettier'])),
    check('page of the welcome tour', () => run('node', ['scripts/tour-page.mjs', '--check'])),
    check('import cycles', checkImportCycles),
    check('indexes of the shared packages', checkIndexes),
    check("browser's twins", checkTwins),
    check('tests of what changed', () =>
      run('npx', ['jest', '--selectProjects', 'client', 'node', '--passWithNoTests', changed]),
    ),
  ]);
  finish();
});
