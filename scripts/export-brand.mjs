// Draws the images of the brand from the SVGs in assets/brand. Run it after a change there.
import { mkdir, readFile, writeFile } from 'node:fs/promises';
import { dirname } from 'node:path';
import { chromium } from 'playwright-core';

import { provideChromium } from './lib/chromium.mjs';
import { main } from './lib/run.mjs';

const tile = '#111114';
const onTile = 'svg { color: #ffffff } #vane { fill: #5b9cff }';

/** File, drawing, size in pixels, and what differs from a drawing that fills a clear square. */
const images = [
  ['icon', 'mark', 1024, { share: 0.6, style: `main { background: ${tile} } ${onTile}` }],
  // Launchers cut the outer third off an adaptive icon, in shapes of their own.
  ['adaptive-icon', 'mark', 1024, { share: 0.42, style: onTile }],
  ['monochrome-icon', 'mark', 1024, { share: 0.42, style: 'svg { color: #ffffff }' }],
  // The system reads the shape alone and colours it.
  ['notification-icon', 'mark', 96, { share: 0.9, style: 'svg { color: #ffffff }' }],
  ['favicon', 'mark', 96, { share: 0.7, style: `main { background: ${tile}; border-radius: 22% } ${onTile}` }],
  ['splash-icon', 'mark', 512, { style: 'svg { color: #111114 }' }],
  ['splash-icon-dark', 'mark', 512, { style: 'svg { color: #ededf0 }' }],
  ['illustrations/app-builder-light', 'app-builder', 660, { scheme: 'light' }],
  ['illustrations/app-builder-dark', 'app-builder', 660, { scheme: 'dark' }],
  ...['', 'translate(0, -2px) rotate(-1deg)', 'translate(0, -4px) rotate(2deg)', 'translate(0, -2px) rotate(1deg)'].map(
    (pose, frame) => [`nuvik/frame-${frame}`, 'nuvik', 216, { style: nuvikStyle(pose) }],
  ),
];

function nuvikStyle(pose) {
  return `svg { color: #ffffff } #figure { transform-origin: 34px 58px; transform: ${pose || 'none'} }`;
}

const read = (drawing) => readFile(`assets/brand/${drawing}.svg`, 'utf8');

async function exportImages() {
  const browser = await chromium.launch({ executablePath: await provideChromium() });
  const page = await browser.newPage();
  for (const [file, drawing, size, { share = 1, style = '', scheme = 'light' }] of images) {
    const path = `assets/images/${file}.png`;
    await mkdir(dirname(path), { recursive: true });
    await page.setViewportSize({ width: size, height: size });
    await page.emulateMedia({ colorScheme: scheme });
    await page.setContent(`
      <style>
        body { margin: 0 }
        main { height: 100vh; display: grid; place-items: center }
        svg { width: ${share * 100}vw }
        ${style}
      </style>
      <main>${await read(drawing)}</main>`);
    await page.screenshot({ path, omitBackground: true });
  }
  await browser.close();
}

/** The client draws the mark as a vector, in the colour of the text around it. */
async function exportMark() {
  const outlines = [...(await read('mark')).matchAll(/ d="(.+?)"/g)].map(([, outline]) => outline);
  await writeFile('src/ui/brand/mark-path.ts', `export const markPath =\n  '${outlines.join('')}';\n`);
}

await main(async () => {
  await exportMark();
  await exportImages();
});
