/** Lies under a picture in a preview, which is black: on it, both black and white lines on nothing can be seen. */
export const PICTURE_GROUND = '#767676';

/** Escapes a text for an HTML attribute in double quotes. */
export const htmlAttribute = (text: string): string =>
  text.replaceAll('&', '&amp;').replaceAll('"', '&quot;').replaceAll('<', '&lt;').replaceAll('>', '&gt;');

/** Once the film no longer fills the screen: if the page went before that, the window of the preview would stay hidden. */
const TELL_ERROR = `Promise.resolve(document.exitFullscreen?.()).catch(() => {})
  .then(() => ReactNativeWebView.postMessage('error'))`;

/**
 * A page that plays a film or a sound, and tells its host when it cannot. It offers no download: the client has its own, and
 * that of the system would leave the file where all apps can read it.
 */
export function mediaPage(url: string, kind: 'video' | 'audio'): string {
  const source = `src="${htmlAttribute(url)}" onerror="${TELL_ERROR}"`;
  return `<!doctype html>
<meta name="viewport" content="width=device-width, initial-scale=1, maximum-scale=1, user-scalable=no">
<style>
  html, body { height: 100%; margin: 0; background: #000; }
  body { display: flex; align-items: center; justify-content: center; }
  video { width: 100%; height: 100%; object-fit: contain; }
  audio { width: 90%; }
</style>
<${kind} controls controlslist="nodownload" autoplay playsinline ${source}></${kind}>`;
}

/**
 * A page that shows a drawing as large as it can. The page posts the size of the drawing, or "error" if there is none to
 * show.
 */
export const drawingPage = (url: string): string => `<!doctype html>
<style>
  html { background: #000; }
  img {
    --ratio: 0; position: fixed; inset: 0; margin: auto; background: ${PICTURE_GROUND};
    width: min(100vw, 100vh * var(--ratio)); height: min(100vh, 100vw / var(--ratio));
  }
</style>
<img alt="" src="${htmlAttribute(url)}"
  onload="style.setProperty('--ratio', naturalWidth / naturalHeight || 1);
    ReactNativeWebView.postMessage(naturalWidth + ' ' + naturalHeight)"
  onerror="ReactNativeWebView.postMessage('error')">`;
