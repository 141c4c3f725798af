import { baseDataDbMoveJobStatusVoSchema, type IBaseDataDbMoveJobStatusVo, moveJobParamsSchema } from './move-job';
import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const CANCEL_BASE_DATA_DB_MOVE_JOB = '/base/{baseId}/move-job/{jobId}/cancel';

export const CancelBaseDataDbMoveJobRoute = registerRoute({
  method: 'post',
  path: CANCEL_BASE_DATA_DB_MOVE_JOB,
  title: 'Cancel project move job',
  description: 'Cancel the move of a project, as long as it has not switched databases.',
  request: { params: moveJobParamsSchema },
  responses: { 200: jsonResponse('The cancelled move job', baseDataDbMoveJobStatusVoSchema) },
  tags: ['base'],
});

export const cancelBaseDataDbMoveJob = async (baseId: string, jobId: string) =>
  apiClient.post<IBaseDataDbMoveJobStatusVo>(urlBuilder(CANCEL_BASE_DATA_DB_MOVE_JOB, { baseId, jobId }));
