import { baseDataDbMoveJobStatusVoSchema, type IBaseDataDbMoveJobStatusVo, moveJobParamsSchema } from './move-job';
import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const RETRY_BASE_DATA_DB_MOVE_JOB = '/base/{baseId}/move-job/{jobId}/retry';

export const RetryBaseDataDbMoveJobRoute = registerRoute({
  method: 'post',
  path: RETRY_BASE_DATA_DB_MOVE_JOB,
  title: 'Retry project move job',
  description: 'Retry a move of a project that has failed.',
  request: { params: moveJobParamsSchema },
  responses: { 200: jsonResponse('The move job, under way again', baseDataDbMoveJobStatusVoSchema) },
  tags: ['base'],
});

export const retryBaseDataDbMoveJob = async (baseId: string, jobId: string) =>
  apiClient.post<IBaseDataDbMoveJobStatusVo>(urlBuilder(RETRY_BASE_DATA_DB_MOVE_JOB, { baseId, jobId }));
