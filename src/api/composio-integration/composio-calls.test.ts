import { apiClient } from '../api-client';
import { authorizeComposioToolkit } from './authorize-composio-toolkit';
import { connectedAppSkillSlug } from './connected-app-skill-slug';
import { syncComposioConnections } from './sync-composio-connections';

test.each([
  [() => authorizeComposioToolkit('a/b'), '/user-integrations/composio/a%2Fb/authorize'],
  [() => syncComposioConnections(), '/user-integrations/composio/sync'],
])('a call without a body sends an empty record (%#)', async (call, path) => {
  apiClient.defaults.adapter = async (config) => ({ data: {}, status: 200, statusText: 'OK', headers: {}, config });
  expect((await call()).config).toMatchObject({ url: path, data: '{}' });
});

test.each([
  ['google_analytics', 'google-analytics'],
  ['--Foo  Bar--', 'foo-bar'],
  ['!!!', ''],
])('the skill of %j is named %j', (text, slug) => {
  expect(connectedAppSkillSlug(text)).toBe(slug);
});
