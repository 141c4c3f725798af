import type { Page } from 'playwright-core';

import { makeTurns } from '../gallery/lib/scripted-chat';

const TURNS = 400;

/** The name of the link to the chat in the gallery, and of the button on the page with the plain list. */
export const NAME = 'Long conversation';

/** Loads a page that shows the texts of the chat as a plain list, and does nothing else. The list is built as a whole. */
export async function loadPlainList(page: Page) {
  const texts = makeTurns(0, TURNS).map(({ parts }) =>
    parts.flatMap((part) => (part.type === 'text' ? part.text : [])).join('\n\n'),
  );
  await page.setContent('<button></button><main style="font: 16px/24px sans-serif; white-space: pre-wrap"></main>');
  await page.evaluate(`{
    const texts = ${JSON.stringify(texts)};
    const [button, main] = document.body.children;
    button.textContent = '${NAME}';
    button.onclick = () => {
      button.hidden = true;
      main.replaceChildren(
        ...texts.map((textContent) => Object.assign(document.createElement('p'), { dir: 'auto', textContent })),
      );
      scrollTo(0, document.body.scrollHeight);
    };
    globalThis.leave = () => {
      main.replaceChildren();
      button.hidden = false;
    };
  }`);
}
