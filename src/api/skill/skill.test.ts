import { apiClient } from '../api-client';
import { copySkillRoSchema } from './copy-skill';
import { downloadSkill } from './download-skill';
import { listAvailableSkillsRoSchema } from './get-available-skills';
import { importSkillFromFile } from './import-skill-from-file';
import { SkillScopeType } from './skill-scope';

test.each([
  [listAvailableSkillsRoSchema, { scopeType: 'user' }, []],
  [listAvailableSkillsRoSchema, { scopeType: 'base', scopeId: '' }, ['scopeId is required for base scope']],
  [copySkillRoSchema, { targetScopeType: 'space' }, ['targetScopeId is required for space scope']],
])('a scope needs an id, unless there is only one of its kind (%#)', (schema, value, messages) => {
  const issues = schema.safeParse(value).error?.issues ?? [];
  expect(issues.map(({ message, path }) => path.length === 1 && message)).toEqual(messages);
});

test('an import without a scope id has no such part in its form', async () => {
  let parts: string[] = [];
  apiClient.defaults.adapter = async (config) => {
    parts = [...(config.data as FormData).keys()];
    return { data: {}, status: 200, statusText: 'OK', headers: {}, config };
  };
  await importSkillFromFile(new Blob(), { scopeType: SkillScopeType.User, scopeId: '' });
  expect(parts).toEqual(['file', 'scopeType']);
});

test("a refused download tells the server's reason", async () => {
  apiClient.defaults.adapter = async (config) => {
    const data = new Blob([JSON.stringify({ message: 'No such skill', code: 'not_found' })]);
    throw Object.assign(new Error('Request failed'), { config, response: { status: 404, data } });
  };
  await expect(downloadSkill('skl1')).rejects.toMatchObject({
    message: 'No such skill',
    code: 'not_found',
    status: 404,
  });
});
