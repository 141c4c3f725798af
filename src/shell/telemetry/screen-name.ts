/** Takes every id out of a path. */
export const templatePath = (path: string) => path.replace(/\b[a-z]{3}[A-Za-z0-9]{12,}\b/g, ':id');

/** An uploaded file goes by a token, and opens to whoever has that. */
export const hideFileTokens = (text: string) => text.replace(/(\/attachments\/\w+\/)[^\s?#"']+/g, '$1:file');

/** What analytics calls the screen at a route path. */
export function screenNameFor(path: string): string {
  const [first, second, third] = path.split('/').filter(Boolean);
  if (!first) return 'home';
  if (first === 'web') return `web:${second ?? 'page'}`;
  if (first === 'base' && third === 'app') return 'app';
  if ((first === 'base' || first === 'space') && third === 'invite') return `${first}-invite`;
  return first;
}
