/** Replaces every id in a path. */
export const templatePath = (path: string) => path.replace(/\b[a-z]{3}[A-Za-z0-9]{12,}\b/g, ':id');

/** Removes the tokens of uploaded files: whoever has such a token can open the file. */
export const hideFileTokens = (text: string) => text.replace(/(\/attachments\/\w+\/)[^\s?#"']+/g, '$1:file');

/** The name of a screen in analytics. */
export function screenNameFor(path: string): string {
  const [first, second, third] = path.split('/').filter(Boolean);
  if (!first) return 'home';
  if (first === 'web') return `web:${second ?? 'page'}`;
  if (first === 'base' && third === 'app') return 'app';
  if ((first === 'base' || first === 'space') && third === 'invite') return `${first}-invite`;
  return first;
}
