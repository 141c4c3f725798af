import { apiClient } from '../api-client';
import { updateViewGroup } from './update-view-group';
import { updateViewSort } from './update-view-sort';

test.each([
  ['sort', updateViewSort],
  ['grouping', updateViewGroup],
])('null removes the %s of a view, and is sent as JSON', async (_, update) => {
  const adapter = jest.fn(async (config) => ({ data: '', status: 200, statusText: 'OK', headers: {}, config }));
  apiClient.defaults.adapter = adapter;
  await update('tbl1', 'viw1', null);
  const [{ data, headers }] = adapter.mock.calls[0];
  expect([data, headers.getContentType()]).toEqual(['null', 'application/json']);
});
