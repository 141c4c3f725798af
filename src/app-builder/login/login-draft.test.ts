import { type LoginDraft, loginDraftDirty, loginDraftFrom, normalizeEmailDomain } from './login-draft';

const saved: LoginDraft = {
  providers: ['google', 'email-otp'],
  accessMode: 'domain',
  domains: ['a.example', 'b.example'],
};

test.each<[string, Partial<LoginDraft>, boolean]>([
  ['methods in another order', { providers: ['email-otp', 'google'] }, false],
  ['another method', { providers: ['email-otp', 'orvane'] }, true],
  ['domains in another order', { domains: ['b.example', 'a.example'] }, true],
  ['another mode', { accessMode: 'open' }, true],
])('%s: whether that is a change', (_, change, expected) => {
  expect(loginDraftDirty({ ...saved, ...change }, saved)).toBe(expected);
});

test('domains are no change while everybody may sign in', () => {
  const open = { ...saved, accessMode: 'open' as const };
  expect(loginDraftDirty({ ...open, domains: [] }, open)).toBe(false);
});

test('a login that was saved without any method can be opened', () => {
  const config = { enabled: false, userTableId: 'tblUsers', emailFieldId: 'fldEmail' };
  expect(loginDraftFrom(config)).toEqual({ providers: [], accessMode: 'open', domains: [] });
});

test('a domain may be written as the end of an address', () => {
  expect(normalizeEmailDomain(' @Acme.example ')).toBe('acme.example');
});
