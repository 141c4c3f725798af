import { baseDataDbMoveJobStatusVoSchema, type IBaseDataDbMoveJobStatusVo, moveJobParamsSchema } from './move-job';
import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const GET_BASE_DATA_DB_MOVE_JOB = '/base/{baseId}/move-job/{jobId}';

export const GetBaseDataDbMoveJobRoute = registerRoute({
  method: 'get',
  path: GET_BASE_DATA_DB_MOVE_JOB,
  title: 'Get project move job',
  description: 'Retrieve how far the move of a project is.',
  request: { params: moveJobParamsSchema },
  responses: { 200: jsonResponse('The move job', baseDataDbMoveJobStatusVoSchema) },
  tags: ['base'],
});

export const getBaseDataDbMoveJob = async (baseId: string, jobId: string) =>
  apiClient.get<IBaseDataDbMoveJobStatusVo>(urlBuilder(GET_BASE_DATA_DB_MOVE_JOB, { baseId, jobId }));
