import type { PageFile } from './web-page';

/** Begins the message with which a page hands over a file. */
const MARK = 'a file of this page';

/** A larger one might fill the phone's memory on its way. */
const MAX_BYTES = 20 * 1024 ** 2;

/**
 * Has a page hand over the files that it makes itself, such as an export. They exist nowhere else, and most are gone right
 * after the press, so each is read at once. A web view of before 2022 has no `navigation`, and tells only their address.
 */
export const HAND_OVER_FILES = `(() => {
  if (!window.navigation) return;
  window.navigation.addEventListener('navigate', (event) => {
    const { downloadRequest: name, destination: { url } } = event;
    if (typeof name !== 'string' || !/^(blob|data):/.test(url)) return;
    event.preventDefault();
    const tell = (...parts) =>
      window.ReactNativeWebView.postMessage([${JSON.stringify(MARK)}, name.replace(/["\\n]/g, ' '), ...parts].join('\\n'));
    fetch(url).then((answer) => answer.blob()).then((blob) => {
      if (blob.size > ${MAX_BYTES}) return tell();
      const reader = new FileReader();
      reader.onload = () => tell(blob.type, reader.result.split(',')[1] || '');
      reader.readAsDataURL(blob);
    }).catch(() => tell());
  });
})();
`;

/** The file that a page of this site hands over with a message, if it does. Some frames have no site to be named. */
export function readHandedFile(message: string, site: string): PageFile | undefined {
  if (!message.startsWith(`${MARK}\n`)) return undefined;
  const [, name, type, content] = message.split('\n');
  const url = content !== undefined && /^https?:/.test(site) ? site : `blob:${site}`;
  return { url, disposition: name && `filename="${name}"`, type, content };
}
