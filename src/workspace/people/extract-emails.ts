/** Between addresses. Other scripts have commas of their own. */
export const SEPARATORS = '\\s,;،؛，；、';

/** Those, and what stands around an address behind a name: `Ann Lee <ann@one.example>`. */
const BETWEEN = new RegExp(`[${SEPARATORS}<>"()]+`);

function isEmailLike(text: string): boolean {
  const [name, domain = '', ...others] = text.split('@');
  return Boolean(name) && !others.length && domain.indexOf('.') > 0 && !domain.endsWith('.');
}

/** The addresses in a text that are not known yet, in lower case and each once. */
export function extractEmails(text: string, known: readonly string[] = []): string[] {
  const seen = new Set(known.map((email) => email.toLowerCase()));
  return text.split(BETWEEN).flatMap((piece) => {
    // Some mail programs write an address twice: `<ann@one.example<mailto:ann@one.example>>`.
    const email = piece.replace(/^(?:mailto:|')+|'+$/gi, '').toLowerCase();
    if (!isEmailLike(email) || seen.has(email)) return [];
    seen.add(email);
    return [email];
  });
}
