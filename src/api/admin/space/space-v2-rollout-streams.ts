import { z } from 'zod';

import { openEventStream } from '../../event-stream';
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
import { readSSEStream } from '../../sse-stream';
import { urlBuilder } from '../../url';

export const CHECK_SPACE_V2_ROLLOUT_STREAM = '/admin/space/{spaceId}/v2-rollout/check-stream';
export const REPAIR_SPACE_V2_ROLLOUT_STREAM = '/admin/space/{spaceId}/v2-rollout/repair-stream';
export const REPAIR_SPACE_V2_ROLLOUT_TABLE_STREAM = '/admin/space/{spaceId}/v2-rollout/table/{tableId}/repair-stream';

/** Rejects a refused request with the text of the answer, even if this text is JSON with an error of the server. */
async function read<Result>([url, init]: IIntegrityRequest, { onResult }: IIntegrityStreamOptions<Result>) {
  const refused = (body: string, status: number) =>
    new Error(`Admin space v2 rollout stream failed: ${status} ${body}`);
  await readSSEStream(await openEventStream(url, init, refused), { onResult });
}

export const CheckSpaceV2RolloutStreamRoute = registerRoute({
  method: 'get',
  path: CHECK_SPACE_V2_ROLLOUT_STREAM,
  description: 'Stream v2 schema integrity check results for all projects in a space for admin',
  request: { params: z.object({ spaceId: z.string() }), query: v2SchemaIntegrityStreamFilterRoSchema },
  responses: {
    200: { description: 'SSE stream with schema integrity check results across all projects in the space' },
  },
  tags: ['admin'],
});

export const RepairSpaceV2RolloutStreamRoute = registerRoute({
  method: 'post',
  path: REPAIR_SPACE_V2_ROLLOUT_STREAM,
  description: 'Stream v2 schema integrity repair results for all projects in a space for admin',
  request: { params: z.object({ spaceId: z.string() }), body: jsonBody(v2BaseSchemaIntegrityRepairRoSchema) },
  responses: {
    200: { description: 'SSE stream with schema integrity repair results across all projects in the space' },
  },
  tags: ['admin'],
});

export const RepairSpaceV2RolloutTableStreamRoute = registerRoute({
  method: 'post',
  path: REPAIR_SPACE_V2_ROLLOUT_TABLE_STREAM,
  description: 'Stream v2 schema integrity repair results for one table in a space for admin',
  request: {
    params: z.object({ spaceId: z.string(), tableId: z.string() }),
    body: jsonBody(v2SchemaIntegrityRepairRoSchema),
  },
  responses: { 200: { description: 'SSE stream with schema integrity repair results for one table in the space' } },
  tags: ['admin'],
});

export const streamSpaceV2RolloutCheck = async (spaceId: string, options: IIntegrityCheckOptions = {}) =>
  read(integrityCheck(urlBuilder(CHECK_SPACE_V2_ROLLOUT_STREAM, { spaceId }), options), options);

export const streamSpaceV2RolloutRepair = async (
  spaceId: string,
  body: IV2BaseSchemaIntegrityRepairRo = {},
  options: IIntegrityRepairOptions = {},
) => read(integrityRepair(urlBuilder(REPAIR_SPACE_V2_ROLLOUT_STREAM, { spaceId }), body, options), options);

export const streamSpaceV2RolloutTableRepair = async (
  spaceId: string,
  tableId: string,
  body: IV2SchemaIntegrityRepairRo = {},
  options: IIntegrityRepairOptions = {},
) =>
  read(integrityRepair(urlBuilder(REPAIR_SPACE_V2_ROLLOUT_TABLE_STREAM, { spaceId, tableId }), body, options), options);
