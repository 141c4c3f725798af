import { mkdirSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { chromium } from 'playwright-core';

import type { Picture } from './device/picture';

const wordsOf = (text: string) =>
  text
    .replace(/[^\p{L}\p{N}]+/gu, ' ')
    .trim()
    .slice(0, 40);

/** Makes a file of each picture in `folder`, with a folder of its own for each walk. */
export async function developPictures(folder: string, walks: { name: string; pictures: Picture[] }[]) {
  rmSync(folder, { recursive: true, force: true });
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM });
  const page = await browser.newPage({ deviceScaleFactor: 2 });
  for (const { name, pictures } of walks) {
    const own = join(folder, wordsOf(name.replace(/^phone\/journeys\/|\.ts$/g, '')) || 'home');
    mkdirSync(own, { recursive: true });
    for (const [index, { after, page: content, ...size }] of pictures.entries()) {
      await page.setViewportSize(size);
      await page.setContent(content);
      const number = String(index + 1).padStart(3, '0');
      await page.screenshot({ path: join(own, `${`${number} ${wordsOf(after)}`.trim()}.png`) });
    }
  }
  await browser.close();
}
