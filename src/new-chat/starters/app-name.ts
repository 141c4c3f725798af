export const APP_NAME_MAX = 60;

/** Without half an emoji, as a cut may leave it: no server stores that. */
const wholeLetters = (text: string) => text.replace(/[\ud800-\udfff]/gu, '');

/** Names an app after the first line of what it was asked for. */
export function appNameFromPrompt(prompt: string): string {
  const line = prompt.split('\n', 1)[0].trim();
  if (line.length <= APP_NAME_MAX) return line || 'App';
  return `${wholeLetters(line.slice(0, APP_NAME_MAX))}…`;
}
