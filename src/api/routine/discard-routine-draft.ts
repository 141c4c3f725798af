import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { type IRoutineVo, routineVoSchema } from './routine';
import { routineParamsSchema } from './routine-params';
import { SAVE_ROUTINE_DRAFT } from './save-routine-draft';

export const DiscardRoutineDraftRoute = registerRoute({
  method: 'delete',
  path: SAVE_ROUTINE_DRAFT,
  summary: 'Discard routine draft',
  description: 'Throws the unpublished edits away; the published snapshot is untouched.',
  request: { params: routineParamsSchema },
  responses: { 200: jsonResponse('Discarded', routineVoSchema) },
  tags: ['routine'],
});

export const discardRoutineDraft = async (baseId: string, routineId: string) =>
  apiClient.delete<IRoutineVo>(urlBuilder(SAVE_ROUTINE_DRAFT, { baseId, routineId }));
