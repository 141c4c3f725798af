import { cliOAuthApp, mcpOAuthScopes, OAUTH_ACTIONS } from './oauth-scope';

test('the scopes that applications can ask for', () => {
  const counts = [OAUTH_ACTIONS, cliOAuthApp.scopes, mcpOAuthScopes].map((scopes) => new Set(scopes).size);
  expect(counts).toEqual([50, 48, 46]);
  expect(mcpOAuthScopes).not.toContain('user|email_read');
  expect(cliOAuthApp.clientId).toMatch(/^clt[a-z0-9]{16}$/);
});
