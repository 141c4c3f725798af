import type { SharedFile } from './share-sheet';

export const hasShareSheet = async () => true;

function saveFile(uri: string, name: string) {
  const link = document.createElement('a');
  link.href = uri;
  link.download = name;
  link.click();
}

/** Shares the file, or saves it among the user's downloads if the browser can't share files. */
export async function openShareSheet({ uri, name, mimeType }: SharedFile) {
  const blob = await (await fetch(uri)).blob();
  const files = [new File([blob], name, { type: mimeType })];
  if (!navigator.canShare?.({ files })) return saveFile(uri, name);
  try {
    await navigator.share({ files });
  } catch (error) {
    // The browser shares only soon after a press, and a long download outlasts that.
    if ((error as DOMException).name !== 'AbortError') saveFile(uri, name);
  }
}
