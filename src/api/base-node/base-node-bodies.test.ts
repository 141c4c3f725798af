import { createBaseNodeRoSchema } from './create-base-node';
import { duplicateBaseNodeRoSchema } from './duplicate-base-node';

const table = { resourceType: 'table', fields: [], views: [] };

test.each<[object, object | undefined]>([
  [{ resourceType: 'folder', name: ' A ' }, { name: 'A' }],
  [{ resourceType: 'app', name: ' ' }, undefined],
  [{ resourceType: 'dashboard', name: '' }, { name: '' }],
  [{ resourceType: 'dashboard' }, undefined],
  [table, { fields: [] }],
  [{ ...table, name: ' ' }, { name: ' ' }],
  [{ ...table, name: '' }, undefined],
  [{ ...table, views: undefined }, undefined],
])('every kind of node has its own rule for names: %j', (body, read) => {
  const { data } = createBaseNodeRoSchema.safeParse(body);
  if (read) expect(data).toMatchObject(read);
  else expect(data).toBeUndefined();
});

test('the copy of a table keeps its name as typed, any other is trimmed', () => {
  expect(duplicateBaseNodeRoSchema.parse({ name: ' A ', includeRecords: true })).toEqual({
    name: ' A ',
    includeRecords: true,
  });
  expect(duplicateBaseNodeRoSchema.parse({ name: ' A ' })).toEqual({ name: 'A' });
});
