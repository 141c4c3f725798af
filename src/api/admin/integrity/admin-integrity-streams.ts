import { z } from 'zod';

import { acceptEvents, clientHeaders, mergeHeaders, payloadOf, readLines, requestEvents } from '../../event-stream';
import {
  type IIntegrityCheckOptions,
  type IIntegrityRepairOptions,
  type IIntegrityRequest,
  type IIntegrityStreamOptions,
  integrityCheck,
  integrityRepair,
} from '../../integrity/integrity-stream';
import {
  type IV2BaseSchemaIntegrityRepairRo,
  type IV2SchemaIntegrityRepairRo,
  v2BaseSchemaIntegrityRepairRoSchema,
  v2SchemaIntegrityRepairRoSchema,
  v2SchemaIntegrityStreamFilterRoSchema,
} from '../../integrity/v2-schema-integrity-request';
import { jsonBody, registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const CHECK_ADMIN_INTEGRITY_BASE_STREAM = '/admin/integrity/bases/{baseId}/check-stream';
export const REPAIR_ADMIN_INTEGRITY_BASE_STREAM = '/admin/integrity/bases/{baseId}/repair-stream';
export const CHECK_ADMIN_INTEGRITY_TABLE_STREAM = '/admin/integrity/tables/{tableId}/check-stream';
export const REPAIR_ADMIN_INTEGRITY_TABLE_STREAM = '/admin/integrity/tables/{tableId}/repair-stream';

const errorPrefix = 'Admin schema integrity stream failed';
const ignoredResultIds = ['connect', 'complete'];

const headerText = (value: unknown) => (value === null || value === undefined ? undefined : [value].flat().join(', '));

/** Fails when a line can't be read: otherwise a check could lose a result and still look complete. */
async function read<Result>([url, init]: IIntegrityRequest, { onResult }: IIntegrityStreamOptions<Result>) {
  const headers = mergeHeaders([...clientHeaders(init.method), init.headers, acceptEvents], headerText);
  const toError = (body: string, status: number) => new Error(`${errorPrefix}: ${status} ${body}`);
  const response = await requestEvents(url, { ...init, headers }, toError);
  if (!response.body) throw new Error(`${errorPrefix}: empty body`);
  await readLines(response.body.getReader(), (line) => {
    const payload = payloadOf(line);
    const result = payload && JSON.parse(payload);
    if (result && !ignoredResultIds.includes(result.id)) onResult?.(result);
  });
}

export const CheckAdminIntegrityBaseStreamRoute = registerRoute({
  method: 'get',
  path: CHECK_ADMIN_INTEGRITY_BASE_STREAM,
  description: 'Stream v2 schema integrity checks for a base as instance admin',
  request: { params: z.object({ baseId: z.string() }), query: v2SchemaIntegrityStreamFilterRoSchema },
  responses: { 200: { description: 'SSE schema integrity check results' } },
  tags: ['admin'],
});

export const RepairAdminIntegrityBaseStreamRoute = registerRoute({
  method: 'post',
  path: REPAIR_ADMIN_INTEGRITY_BASE_STREAM,
  description: 'Stream v2 schema integrity repair for a base as instance admin',
  request: { params: z.object({ baseId: z.string() }), body: jsonBody(v2BaseSchemaIntegrityRepairRoSchema) },
  responses: { 200: { description: 'SSE schema integrity repair results' } },
  tags: ['admin'],
});

export const CheckAdminIntegrityTableStreamRoute = registerRoute({
  method: 'get',
  path: CHECK_ADMIN_INTEGRITY_TABLE_STREAM,
  description: 'Stream v2 schema integrity checks for a table as instance admin',
  request: { params: z.object({ tableId: z.string() }), query: v2SchemaIntegrityStreamFilterRoSchema },
  responses: { 200: { description: 'SSE schema integrity check results' } },
  tags: ['admin'],
});

export const RepairAdminIntegrityTableStreamRoute = registerRoute({
  method: 'post',
  path: REPAIR_ADMIN_INTEGRITY_TABLE_STREAM,
  description: 'Stream v2 schema integrity repair for a table as instance admin',
  request: { params: z.object({ tableId: z.string() }), body: jsonBody(v2SchemaIntegrityRepairRoSchema) },
  responses: { 200: { description: 'SSE schema integrity repair results' } },
  tags: ['admin'],
});

export const streamAdminIntegrityBaseCheck = async (baseId: string, options: IIntegrityCheckOptions = {}) =>
  read(integrityCheck(urlBuilder(CHECK_ADMIN_INTEGRITY_BASE_STREAM, { baseId }), options), options);

export const streamAdminIntegrityBaseRepair = async (
  baseId: string,
  body: IV2BaseSchemaIntegrityRepairRo = {},
  options: IIntegrityRepairOptions = {},
) => read(integrityRepair(urlBuilder(REPAIR_ADMIN_INTEGRITY_BASE_STREAM, { baseId }), body, options), options);

export const streamAdminIntegrityTableCheck = async (tableId: string, options: IIntegrityCheckOptions = {}) =>
  read(integrityCheck(urlBuilder(CHECK_ADMIN_INTEGRITY_TABLE_STREAM, { tableId }), options), options);

export const streamAdminIntegrityTableRepair = async (
  tableId: string,
  body: IV2SchemaIntegrityRepairRo = {},
  options: IIntegrityRepairOptions = {},
) => read(integrityRepair(urlBuilder(REPAIR_ADMIN_INTEGRITY_TABLE_STREAM, { tableId }), body, options), options);
