import type { accessModes, ILoginConfig, ILoginProvider } from '@/api/app/login-config';

export type LoginProvider = ILoginProvider['type'];
export type AccessMode = (typeof accessModes)[number];

/** In the order in which they are offered. */
export const LOGIN_PROVIDERS: LoginProvider[] = ['email-otp', 'orvane', 'google'];

export interface LoginDraft {
  providers: LoginProvider[];
  accessMode: AccessMode;
  /** Kept while another mode is chosen. */
  domains: string[];
  /** One more that is being typed. */
  typedDomain?: string;
}

/** Where an app keeps its users, and the field that tells them apart. */
export interface UserTable {
  userTableId: string;
  emailFieldId: string;
}

export const loginDraftFrom = (
  config: ILoginConfig | null | undefined,
  offered: LoginProvider[] = LOGIN_PROVIDERS,
): LoginDraft => ({
  providers: config ? (config.providers ?? []).map(({ type }) => type) : [...offered],
  accessMode: config?.access?.mode ?? 'open',
  domains: config?.access?.domains ?? [],
});

export const loginDraftValid = ({ providers, accessMode, domains }: LoginDraft): boolean =>
  providers.length > 0 && (accessMode !== 'domain' || domains.length > 0);

/** What somebody has made of the entries that they saw, done to the entries of now. */
const changeList = <Entry>(now: Entry[], seen: Entry[], wanted: Entry[]): Entry[] => [
  ...now.filter((one) => wanted.includes(one) || !seen.includes(one)),
  ...wanted.filter((one) => !seen.includes(one) && !now.includes(one)),
];

/** What the user has made of the draft that they saw, done to the one of now: a colleague may have changed it meanwhile. */
export const changeLoginDraft = (now: LoginDraft, seen: LoginDraft, wanted: LoginDraft): LoginDraft => ({
  providers: changeList(now.providers, seen.providers, wanted.providers),
  accessMode: wanted.accessMode === seen.accessMode ? now.accessMode : wanted.accessMode,
  domains: changeList(now.domains, seen.domains, wanted.domains),
});

const isSameList = (one: string[], other: string[]) =>
  one.length === other.length && one.every((entry, index) => entry === other[index]);

/** The order of the domains counts, that of the providers does not. */
export const loginDraftDirty = (draft: LoginDraft, saved: LoginDraft): boolean =>
  !isSameList([...draft.providers].sort(), [...saved.providers].sort()) ||
  draft.accessMode !== saved.accessMode ||
  (draft.accessMode === 'domain' && !isSameList(draft.domains, saved.domains));

export const buildLoginConfig = (
  { providers, accessMode: mode, domains }: LoginDraft,
  { userTableId, emailFieldId }: UserTable,
  enabled = true,
): ILoginConfig => ({
  enabled,
  userTableId,
  emailFieldId,
  providers: providers.map((type) => ({ type })),
  access: mode === 'domain' ? { mode, domains } : { mode },
});

export const normalizeEmailDomain = (text: string): string => text.trim().replace(/^@/, '').toLowerCase();

/** The draft as it is saved: what is being typed counts as typed. */
export function settleDomain({ typedDomain = '', ...draft }: LoginDraft): LoginDraft {
  const domain = normalizeEmailDomain(typedDomain);
  const isNew = domain !== '' && !draft.domains.includes(domain);
  return isNew ? { ...draft, domains: [...draft.domains, domain] } : draft;
}
