const MAX_DOMAIN_LENGTH = 253;
const DOMAIN_RE = /^(?:[a-z0-9](?:[a-z0-9-]{0,61}[a-z0-9])?\.)+[a-z]{2,}$/i;

const cleanDomain = (text: string) => text.trim().replace(/^@/, '').toLowerCase();

/** The domains in a text that somebody typed, ready to be stored. */
export const normalizeBannedEmailDomains = (text: string): string[] => [
  ...new Set(
    text
      .split(/[\s,;]+/)
      .map(cleanDomain)
      .filter(Boolean),
  ),
];

export const isValidBannedEmailDomain = (domain: string) =>
  domain.length <= MAX_DOMAIN_LENGTH && DOMAIN_RE.test(domain);

/** A banned domain bans its subdomains too. */
export function isEmailDomainBanned(email: string, bannedEmailDomains?: string[] | null): boolean {
  // A quoted name may hold an "@" of its own, so the domain begins behind the last one.
  const [, domain = ''] = /@([^@]*)$/.exec(email) ?? [];
  const suffix = `.${domain.trim().toLowerCase()}`;
  return (bannedEmailDomains ?? []).map(cleanDomain).some((banned) => banned !== '' && suffix.endsWith(`.${banned}`));
}
