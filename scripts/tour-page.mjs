// Builds the welcome tour: one page that needs nothing beside it. Run it after a change below src/onboarding/tour/page.
import { build, transform } from 'esbuild';
import { createHash } from 'node:crypto';
import { readFile, writeFile } from 'node:fs/promises';

import { Complaint, main } from './lib/run.mjs';

const PAGE = 'src/onboarding/tour/page';
const TARGET = 'src/onboarding/tour/generated/welcome-tour-html.ts';
/** The client replaces this script with one that tells where the user is in the tour. No tool may remove it from the page. */
const SLOT = '<script>/*__WELCOME_TOUR_BOOT__*/</script>';

/** A phone that was just set up still has the web engine that it was sold with. */
const ENGINE = 'chrome80';

const styles = {
  name: 'styles',
  setup: ({ onLoad }) =>
    onLoad({ filter: /\.css$/ }, async ({ path }) => {
      const { code } = await transform(await readFile(path, 'utf8'), { loader: 'css', minify: true, target: ENGINE });
      return { contents: code, loader: 'text' };
    }),
};

async function buildPage() {
  const { outputFiles } = await build({
    entryPoints: [`${PAGE}/main.ts`],
    bundle: true,
    minify: true,
    write: false,
    target: ENGINE,
    charset: 'utf8',
    plugins: [styles],
    loader: { '.svg': 'text' },
    legalComments: 'none',
  });
  // "</script" in a text would end the script.
  const script = outputFiles[0].text.trim().replaceAll('</script', '<\\/script');
  const page = (await readFile(`${PAGE}/page.html`, 'utf8')).replace(/\n\s*/g, ' ').trim();
  return page.replace('</body>', () => `${SLOT}<script>${script}</script></body>`);
}

await main(async () => {
  const html = await buildPage();
  const hash = createHash('sha256').update(html).digest('hex').slice(0, 16);
  const file = `// Made by scripts/tour-page.mjs from the folder "page".
export const WELCOME_TOUR_HTML_HASH = '${hash}';
export const WELCOME_TOUR_HTML: string = ${JSON.stringify(html)};
`;
  if (process.argv[2] !== '--check') await writeFile(TARGET, file);
  else if (file !== (await readFile(TARGET, 'utf8'))) {
    throw new Complaint('The welcome tour was changed, but its page was not built: run `npm run tour`.');
  }
});
