/**
 * The addresses of the scripts that the page itself names. They contain a hash of all scripts of the client, also of those that
 * are loaded later.
 */
export const buildName = Array.from(
  document.querySelectorAll<HTMLScriptElement>('script[defer]'),
  ({ src }) => src,
).join();
