import type { Page } from 'playwright-core';

/** What a browser does when a picture is pasted into the field in use. */
export const pasteImage = (page: Page, text?: string) =>
  page.evaluate((copied) => {
    const clipboardData = new DataTransfer();
    clipboardData.items.add(new File([new Uint8Array(64)], 'image.png', { type: 'image/png' }));
    if (copied) clipboardData.setData('text/plain', copied);
    document.activeElement!.dispatchEvent(
      new ClipboardEvent('paste', { clipboardData, bubbles: true, cancelable: true }),
    );
  }, text);
