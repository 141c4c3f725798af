import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { tableIndexTypeSchema } from './table-index';
import { baseTableParamsSchema } from './table-params';

export const TOGGLE_TABLE_INDEX = '/base/{baseId}/table/{tableId}/index';

export const toggleIndexRoSchema = z.object({ type: tableIndexTypeSchema });
export type IToggleIndexRo = z.infer<typeof toggleIndexRoSchema>;

export const ToggleTableIndexRoute = registerRoute({
  method: 'post',
  path: TOGGLE_TABLE_INDEX,
  summary: 'Toggle table index',
  description: 'Switch the index of the given type on when it is off, and off when it is on.',
  request: { params: baseTableParamsSchema, body: jsonBody(toggleIndexRoSchema) },
  responses: { 201: { description: 'Toggled successfully' } },
  tags: ['table'],
});

/** A second call undoes the first one, so don't repeat the call when it times out. */
export const toggleTableIndex = async (baseId: string, tableId: string, body: IToggleIndexRo) =>
  apiClient.post<void>(urlBuilder(TOGGLE_TABLE_INDEX, { baseId, tableId }), body);
