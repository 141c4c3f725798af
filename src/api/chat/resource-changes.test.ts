import { resourceChangesPartDataSchema } from './resource-changes';

const operation = {
  id: 'op1',
  command: 'table:create',
  baseId: null,
  resourceType: 'table',
  action: 'create',
  success: true,
};
const part = (...operations: object[]) => ({
  toolCallId: 'call1',
  orvaneCli: { operations, navigation: 'auto' },
  newerSource: { kept: true },
});

test('unknown properties of a part are kept, and those of an operation are dropped', () => {
  expect(resourceChangesPartDataSchema.parse(part({ ...operation, unknown: 1 }))).toEqual(part(operation));
});

test.each([
  ['a base id that is empty', { baseId: '' }, false],
  ['no records touched', { record: { count: 0 } }, true],
  ['a field type that there is not', { field: { type: 'colour' } }, false],
  ['an app without its publication', { app: { version: 1 } }, false],
  [
    'version 0 of an artifact',
    { artifact: { artifactId: 'art1', version: 0, type: 'html', name: '', status: 'ready' } },
    false,
  ],
])('a single wrong operation makes the whole part invalid: %s', (_, own, ok) => {
  expect(resourceChangesPartDataSchema.safeParse(part(operation, { ...operation, ...own })).success).toBe(ok);
});
