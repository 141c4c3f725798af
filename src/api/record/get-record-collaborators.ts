import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { tableParamsSchema } from '../table/table-params';
import { urlBuilder } from '../url';

export const RECORD_GET_COLLABORATORS = '/table/{tableId}/record/collaborators';

export const recordGetCollaboratorsRoSchema = z.object({
  fieldId: z.string(),
  skip: z.coerce.number().optional(),
  take: z.coerce.number().optional(),
  search: z.string().optional(),
});
export type IRecordGetCollaboratorsRo = z.output<typeof recordGetCollaboratorsRoSchema>;

export const recordGetCollaboratorsVoSchema = z.array(
  z.object({ userId: z.string(), userName: z.string(), email: z.string(), avatar: z.string().nullish() }),
);
export type IRecordGetCollaboratorsVo = z.infer<typeof recordGetCollaboratorsVoSchema>;

export const RecordGetCollaboratorsRoute = registerRoute({
  method: 'get',
  path: RECORD_GET_COLLABORATORS,
  description: 'Get collaborators of a record.',
  request: { params: tableParamsSchema, query: recordGetCollaboratorsRoSchema },
  responses: { 200: jsonResponse('Success', recordGetCollaboratorsVoSchema) },
  tags: ['record'],
});

export const getRecordGetCollaborators = async (tableId: string, query: IRecordGetCollaboratorsRo) =>
  apiClient.get<IRecordGetCollaboratorsVo>(urlBuilder(RECORD_GET_COLLABORATORS, { tableId }), { params: query });
