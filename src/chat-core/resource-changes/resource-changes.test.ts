import type { IResourceOperation } from '@/api/chat/resource-changes';

import { lastNavigableOperation } from './last-navigable-operation';
import { summarizeResourceGroup } from './resource-change-row';
import { groupResourceOperations } from './resource-group';
import { getResourceOperationBatches } from './resource-operation-batch';
import { resourceOperationPath } from './resource-operation-path';
import type { ChatPart } from '../messages/chat-message';

let counter = 0;

/** `change('view:update', { … })` is a successful update of a view in the base "bse1". */
function change(command: string, more: Partial<IResourceOperation> = {}): IResourceOperation {
  const [resourceType, action] = command.split(':') as [
    IResourceOperation['resourceType'],
    IResourceOperation['action'],
  ];
  return { id: `op${(counter += 1)}`, command, baseId: 'bse1', resourceType, action, success: true, ...more };
}

const records = (action: string, ids?: string[], count = ids?.length) =>
  change(`record:${action}`, { tableId: 'tbl1', record: { ids, count } });

const rowsOf = (...operations: IResourceOperation[]) => groupResourceOperations(operations).map(summarizeResourceGroup);

test('all that happened in a table is one row', () => {
  const inTable = { tableId: 'tbl1' };
  const rows = rowsOf(
    change('table:create', { resourceId: 'tbl1', name: 'Orders' }),
    change('field:create', { ...inTable, resourceId: 'fld1', name: 'Nmae' }),
    change('field:create', { ...inTable, resourceId: 'fld2' }),
    change('field:update', { ...inTable, resourceId: 'fld1', name: 'Name' }),
    change('view:create', { ...inTable, resourceId: 'viw1' }),
    records('create', ['rec1', 'rec2', 'rec3']),
  );
  expect(rows).toMatchObject([
    {
      resourceType: 'table',
      name: 'Orders',
      action: 'create',
      deleted: false,
      stats: [{ action: 'create', count: 3, records: true }],
      structure: [
        { resourceType: 'field', items: [{ name: 'Name' }, {}], stats: [{ action: 'create', count: 2 }] },
        { resourceType: 'view', items: [{}], stats: [{ action: 'create', count: 1 }] },
      ],
      path: '/base/bse1/table/tbl1',
    },
  ]);
});

test('a changed view leads to its table, its own entry to the view', () => {
  const [row] = rowsOf(change('view:update', { tableId: 'tbl1', resourceId: 'viw1' }));
  expect([row.action, row.stats, row.path]).toEqual([undefined, [], '/base/bse1/table/tbl1']);
  expect(row.structure.map(({ items }) => items.map(resourceOperationPath))).toEqual([['/base/bse1/table/tbl1/viw1']]);
});

test.each([
  ['failed operations', [change('app:create', { success: false })], []],
  ['flowcharts alone', [change('workflow:update', { command: 'automation:generate-flowchart' })], []],
  [
    'records of no table',
    [records('create', ['rec1'])].map((one) => ({ ...one, tableId: undefined })),
    ['record create'],
  ],
  [
    'a deletion after changes',
    [change('table:create', { resourceId: 't' }), change('table:delete', { resourceId: 't' })],
    ['table delete'],
  ],
  [
    'a workflow that is activated after its creation',
    [
      change('workflow:create', { resourceId: 'w' }),
      change('workflow:update', { resourceId: 'w', command: 'automation:activate' }),
    ],
    ['workflow create'],
  ],
  [
    'a workflow that is activated, and so back, after its deletion',
    [
      change('workflow:create', { resourceId: 'w' }),
      change('workflow:delete', { resourceId: 'w' }),
      change('workflow:update', { resourceId: 'w', command: 'automation:activate' }),
    ],
    ['workflow create'],
  ],
  [
    'the same id in two bases, and no id at all',
    [change('folder:update', { resourceId: 'f' }), change('folder:update', { resourceId: 'f', baseId: null })].concat(
      change('folder:update'),
      change('folder:update'),
    ),
    ['folder update', 'folder update', 'folder update', 'folder update'],
  ],
])('groups of %s', (_, operations, expected) => {
  expect(rowsOf(...operations).map((row) => `${row.resourceType} ${row.action}`)).toEqual(expected);
});

test.each([
  ['workflow', 'workflow', { method: 'deactivate' }, 'deactivate'],
  ['workflow', 'workflow', { method: 'activate' }, undefined],
  ['routine', 'routine', { method: 'activate' }, 'activate'],
  ['app', 'publication', { publication: 'unpublished' }, 'unpublished'],
  ['app', 'publication', { publication: 'published' }, undefined],
] as const)('%s: after %s %j a plain edit shows %s', (type, member, state, expected) => {
  const edit = change(`${type}:update`, { resourceId: 'x1' });
  const [row] = rowsOf({ ...edit, [type]: state }, edit);
  expect(row[member]).toBe(expected);
  expect(rowsOf({ ...edit, [type]: state })[0][member]).toBe(Object.values(state)[0]);
});

test.each([
  ['one operation that only tells its count', [records('update', undefined, 7)], [['update', 7]]],
  ['a record touched twice', [records('create', ['a', 'b']), records('create', ['b', 'c', 'd'])], [['create', 4]]],
  ['a list that is missing', [records('create', ['a', 'b']), records('create', undefined, 3)], [['create', undefined]]],
  [
    'the order of showing',
    [records('update', ['a']), records('import', ['b']), records('delete', ['c'])],
    [
      ['delete', 1],
      ['import', 1],
      ['update', 1],
    ],
  ],
])('counts of records: %s', (_, operations, expected) => {
  expect(rowsOf(...operations)[0].stats.map(({ action, count }) => [action, count])).toEqual(expected);
});

test.each([
  [change('app:update', { resourceId: 'app1' }), '/base/bse1/app/app1'],
  [change('record:update', { tableId: 'tbl1', record: { ids: ['a/b', 'c'] } }), '/base/bse1/table/tbl1?recordId=a%2Fb'],
  [change('routine:update', { resourceId: 'rou1', routine: { runId: 'a b' } }), '/base/bse1/routine/rou1?runId=a%20b'],
  [change('workflow:update', { resourceId: 'wfl1' }), '/base/bse1/automation/wfl1'],
  [change('artifact:create', { resourceId: 'art1' }), '/artifact/art1'],
  [change('view:update', { resourceId: 'viw1' }), undefined],
  [change('folder:create', { resourceId: 'fol1' }), undefined],
  [change('app:delete', { resourceId: 'app1' }), undefined],
  [change('artifact:create', { resourceId: 'art1', baseId: null }), undefined],
])('path of $command: %s', (operation, expected) => {
  expect(resourceOperationPath(operation)).toBe(expected);
});

describe('lastNavigableOperation', () => {
  const made = records('create', ['a', 'b']);
  const table = change('table:update', { resourceId: 'tbl1' });
  const app = change('app:update', { resourceId: 'app1' });
  const field = change('field:update', { resourceId: 'fld1', tableId: 'tbl1' });

  test.each([
    ['the latest', [app, made], made],
    [
      'without the records that are gone',
      [made, records('delete', ['a'])],
      { ...made, record: { count: 2, ids: ['b'] } },
    ],
    ['not when all of them are gone', [app, made, records('delete', ['a']), records('delete', ['b'])], app],
    ['not when the records went without a list', [app, made, records('delete', undefined, 5)], app],
    ['a deletion of nothing', [made, records('delete', undefined, 0)], made],
    ['nothing of a deleted table', [app, table, field, made, change('table:delete', { resourceId: 'tbl1' })], app],
    ['what belongs to no table, when one without an id went', [app, change('table:delete')], app],
    ['a table made again', [change('table:delete', { resourceId: 'tbl1' }), table], table],
    ['no failed operation', [app, { ...made, success: false }], app],
    ['none left', [app, change('app:delete', { resourceId: 'app1' })], undefined],
  ])('%s', (_, operations, expected) => {
    expect(lastNavigableOperation(operations, () => true)).toEqual(expected);
  });

  test('passes over what is not accepted', () => {
    expect(lastNavigableOperation([app, made], ({ resourceType }) => resourceType === 'app')).toBe(app);
  });
});

test('batches: a part that breaks its schema, or has no batch, tells nothing', () => {
  const batch = { operations: [change('app:create')], navigation: 'auto' };
  const part = (data: object) => ({ type: 'data-resource-changes', data }) as ChatPart;
  const parts = [
    part({ toolCallId: 'c1', orvaneCli: batch }),
    part({ toolCallId: 'c2' }),
    part({ toolCallId: '', orvaneCli: batch }),
  ];
  expect(getResourceOperationBatches(parts)).toEqual([{ toolCallId: 'c1', ...batch }]);
});
