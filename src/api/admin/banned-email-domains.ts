const MAX_DOMAIN_LENGTH = 253;
const DOMAIN_RE = /^(?:[a-z0-9](?:[a-z0-9-]{0,61}[a-z0-9])?\.)+[a-z]{2,}$/i;

const cleanDomain = (text: string) => text.trim().replace(/^@/, '').toLowerCase();

/** Reads the domains from a text that somebody typed, in the form in which they are stored. */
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

/** Whether the domain of the address is banned, or a domain above it. */
export function isEmailDomainBanned(email: string, bannedEmailDomains?: string[] | null): boolean {
  // The name before the domain may hold an "@" itself if it stands in quotes, so the domain begins behind the last one.
  const [, domain = ''] = /@([^@]*)$/.exec(email) ?? [];
  const suffix = `.${domain.trim().toLowerCase()}`;
  return (bannedEmailDomains ?? []).map(cleanDomain).some((banned) => banned !== '' && suffix.endsWith(`.${banned}`));
}
