import type { Page } from 'playwright-core';

/** Pastes a picture into the focused field, as a browser does. With `text`, the clipboard also holds a text. */
export const pasteImage = (page: Page, text?: string) =>
  page.evaluate((copied) => {
    const clipboardData = new DataTransfer();
    clipboardData.items.add(new File([new Uint8Array(64)], 'image.png', { type: 'image/png' }));
    if (copied) clipboardData.setData('text/plain', copied);
    document.activeElement!.dispatchEvent(
      new ClipboardEvent('paste', { clipboardData, bubbles: true, cancelable: true }),
    );
  }, text);
