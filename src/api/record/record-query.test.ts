import { FilterOperator } from '@/core/filter/operators';
import { SortFunc } from '@/core/sort/sort';

import { deleteRecords } from './delete-records';
import { getRecords, getRecordsRoSchema } from './get-records';
import { serializeRecordHistoryQuery } from './record-history';
import { aggregationRoSchema, getAggregation } from '../aggregation/get-aggregation';
import { getGroupPoints, groupPointsRoSchema } from '../aggregation/get-group-points';
import { getRowCount } from '../aggregation/get-row-count';
import { apiClient } from '../api-client';
import { deleteFields } from '../field/delete-fields';
import { removeDepartmentUser } from '../organization/department/remove-department-user';
import { copy } from '../selection/copy';
import { deleteSelection } from '../selection/delete-selection';
import { duplicateSelectionStream } from '../selection/duplicate-selection-stream';
import { type ICell, rangesQuerySchema } from '../selection/ranges';
import { resetTrashItems } from '../trash/reset-trash-items';
import { TrashType } from '../trash/trash-type';

const request = jest.fn(async (config) => ({ data: {}, status: 200, statusText: 'OK', headers: {}, config }));
const fetched = jest.spyOn(globalThis, 'fetch').mockImplementation(async () => new Response('data: {"id":"done"}'));

beforeEach(() => {
  jest.clearAllMocks();
  apiClient.defaults.baseURL = 'https://orvane.example/api';
  apiClient.defaults.adapter = request;
});

/** The query as a server finds it: names with brackets hold lists, all else is text. */
function receivedQuery() {
  const query: Record<string, unknown> = {};
  for (const [name, value] of new URL(apiClient.getUri(request.mock.calls[0][0])).searchParams) {
    if (!name.endsWith('[]')) query[name] = value;
    else query[name.slice(0, -2)] = [...((query[name.slice(0, -2)] as string[]) ?? []), value];
  }
  return query;
}

const filter = {
  conjunction: 'and' as const,
  filterSet: [{ fieldId: 'fld1', operator: FilterOperator.Is, value: 'a & b = "ü"+%' }],
};
const orderBy = [{ fieldId: 'fld1', order: SortFunc.Desc }];
const ranges: ICell[] = [
  [0, 0],
  [1, 1],
];

test.each([
  [
    'records',
    getRecords,
    getRecordsRoSchema,
    { filter, orderBy, collapsedGroupIds: ['a,b'], selectedRecordIds: ['rec1'] },
  ],
  ['a page of records', getRecords, getRecordsRoSchema, { ignoreViewQuery: false, take: 5, cursor: 'a+b/c=' }],
  ['statistics without a filter', getAggregation, aggregationRoSchema, { filter: null, groupBy: orderBy }],
  ['groups that are all open', getGroupPoints, groupPointsRoSchema, { collapsedGroupIds: null, groupBy: null }],
  ['a selection', copy, rangesQuerySchema, { ranges, filter, orderBy: null, projection: ['fld1', 'fld2'] }],
])('the server reads the query as it was meant: %s', async (_, call, schema, query) => {
  await (call as (tableId: string, query: object) => Promise<unknown>)('tbl1', query);
  expect(schema.parse(receivedQuery())).toMatchObject(query);
});

test.each([
  ['getRecords', () => getRecords('tbl1', { selectedRecordIds: [] })],
  ['getRowCount', () => getRowCount('tbl1', { selectedRecordIds: [] })],
  ['deleteSelection', () => deleteSelection('tbl1', { ranges, selectedRecordIds: [] })],
  ['duplicateSelectionStream', () => duplicateSelectionStream('tbl1', { ranges, selectedRecordIds: [] })],
  ['deleteRecords', () => deleteRecords('tbl1', [])],
  ['deleteFields', () => deleteFields('tbl1', [])],
  ['resetTrashItems', () => resetTrashItems({ resourceId: 'tbl1', resourceType: TrashType.Table, deletedBy: [] })],
  ['removeDepartmentUser', () => removeDepartmentUser('org1', { departmentId: 'dep1', userIds: [] })],
])('%s: nothing selected does not become everything', async (_, call) => {
  await expect(call()).rejects.toThrow('is empty');
  expect([request.mock.calls, fetched.mock.calls]).toEqual([[], []]);
});

test('a history without a query is asked for without one', () => {
  expect(serializeRecordHistoryQuery(null)).toBe('');
});

test('a search without a field has no switch, which would otherwise stand in the place of the field', () => {
  expect(getRecordsRoSchema.safeParse({ search: ['a', undefined, true] }).success).toBe(false);
  expect(getRecordsRoSchema.parse({ search: ['a', 'fld1', 'false'] }).search).toEqual(['a', 'fld1', false]);
});
