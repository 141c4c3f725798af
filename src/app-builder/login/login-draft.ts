import type { accessModes, ILoginConfig, ILoginProvider } from '@/api/app/login-config';

export type LoginProvider = ILoginProvider['type'];
export type AccessMode = (typeof accessModes)[number];

/** In the order in which they are offered. */
export const LOGIN_PROVIDERS: LoginProvider[] = ['email-otp', 'orvane', 'google'];

export interface LoginDraft {
  providers: LoginProvider[];
  accessMode: AccessMode;
  /** The e-mail domains whose users may sign in. They are kept while another mode is chosen. */
  domains: string[];
  /** The text of the field for another domain. */
  typedDomain?: string;
}

/** The table in which an app keeps its users, and the field with their e-mail addresses. */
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

/**
 * Makes the user's changes to a list once more, to the list as it is now: takes out what they have taken out of the
 * list that they saw, and adds what they have added.
 */
const changeList = <Entry>(now: Entry[], seen: Entry[], wanted: Entry[]): Entry[] => [
  ...now.filter((one) => wanted.includes(one) || !seen.includes(one)),
  ...wanted.filter((one) => !seen.includes(one) && !now.includes(one)),
];

/**
 * Makes the user's changes to the login settings once more, to the settings as they are now: a colleague may have
 * changed them since the sheet was opened.
 */
export const changeLoginDraft = (now: LoginDraft, seen: LoginDraft, wanted: LoginDraft): LoginDraft => ({
  providers: changeList(now.providers, seen.providers, wanted.providers),
  accessMode: wanted.accessMode === seen.accessMode ? now.accessMode : wanted.accessMode,
  domains: changeList(now.domains, seen.domains, wanted.domains),
});

const isSameList = (one: string[], other: string[]) =>
  one.length === other.length && one.every((entry, index) => entry === other[index]);

/**
 * Whether the draft differs from the saved settings. The order of the domains counts, that of the sign-in methods does
 * not.
 */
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

/** The draft with the domain that stands in the text field, as if the user had added it. */
export function settleDomain({ typedDomain = '', ...draft }: LoginDraft): LoginDraft {
  const domain = normalizeEmailDomain(typedDomain);
  const isNew = domain !== '' && !draft.domains.includes(domain);
  return isNew ? { ...draft, domains: [...draft.domains, domain] } : draft;
}
