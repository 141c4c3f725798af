import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { type IRoutineVo, routineVoSchema } from './routine';
import { routineParamsSchema } from './routine-params';

export const PUBLISH_ROUTINE_DRAFT = '/base/{baseId}/routine/{routineId}/draft/publish';

export const PublishRoutineDraftRoute = registerRoute({
  method: 'post',
  path: PUBLISH_ROUTINE_DRAFT,
  summary: 'Publish routine draft',
  description:
    'Promotes the draft to a new snapshot, so later runs use it, and re-registers the schedule. A no-op when there is no draft.',
  request: { params: routineParamsSchema },
  responses: { 200: jsonResponse('Published', routineVoSchema) },
  tags: ['routine'],
});

export const publishRoutineDraft = async (baseId: string, routineId: string) =>
  apiClient.post<IRoutineVo>(urlBuilder(PUBLISH_ROUTINE_DRAFT, { baseId, routineId }));
