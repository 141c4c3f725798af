import { signInChoices } from './sign-in-choices';

test.each([
  [{ socialAuthProviders: ['oidc', 'github', 'google', 'myspace'] }, ['google', 'github'], ['email', 'oidc'], false],
  [{ socialAuthProviders: [] }, [], ['email'], false],
  [{ socialAuthProviders: [], passwordLoginDisabled: true }, [], [], false],
  [{}, [], [], true],
  [undefined, [], [], true],
])('the ways to sign in on a server with the settings %j', (setting, social, other, onPageOnly) => {
  expect(signInChoices(setting)).toEqual({ social, other, onPageOnly });
});
