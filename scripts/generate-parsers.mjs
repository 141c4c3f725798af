// Writes the lexer and the parser of every grammar below src/core into the folder `generated` beside it.
import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';

import { Complaint, main, run } from './lib/run.mjs';

const TOOL = 'node_modules/antlr-ng/dist/cli/runner.js';
const OPTIONS = ['-Dlanguage=TypeScript', '--generate-listener', 'false', '--generate-visitor', 'true'];

async function generate(grammars, target) {
  rmSync(target, { recursive: true, force: true });
  const report = await run(process.execPath, [TOOL, ...OPTIONS, '--output-directory', target, ...grammars]);
  // The tool exits with 0 even when it could not read a grammar, but then it prints why.
  if (report.trim()) throw new Complaint(report);

  for (const file of readdirSync(target).map((name) => join(target, name))) {
    if (!file.endsWith('.ts')) {
      rmSync(file);
      continue;
    }
    // Metro and Jest do not find a TypeScript file under the name of its compiled form.
    const code = readFileSync(file, 'utf8').replace(/(from "\.\/\w+)\.js"/g, '$1"');
    writeFileSync(file, `// @ts-nocheck${code}`);
  }
}

await main(async () => {
  const grammars = readdirSync('src/core', { recursive: true })
    .filter((file) => file.endsWith('.g4'))
    .map((file) => join('src/core', file));
  for (const folder of new Set(grammars.map(dirname))) {
    const target = join(folder, 'generated');
    await generate(
      grammars.filter((file) => dirname(file) === folder),
      target,
    );
    console.log(target);
  }
});
