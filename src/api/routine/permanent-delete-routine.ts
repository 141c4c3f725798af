import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';
import { routineParamsSchema } from './routine-params';

export const PERMANENT_DELETE_ROUTINE = '/base/{baseId}/routine/{routineId}/permanent';

export const PermanentDeleteRoutineRoute = registerRoute({
  method: 'delete',
  path: PERMANENT_DELETE_ROUTINE,
  summary: 'Permanently delete routine',
  description:
    'Hard delete: the routine, its config snapshots, run history, chats and bot user are removed together with any trash entry. This action cannot be undone.',
  request: { params: routineParamsSchema },
  responses: { 200: { description: 'Permanently deleted' } },
  tags: ['routine'],
});

export const permanentDeleteRoutine = async (baseId: string, routineId: string) =>
  apiClient.delete<void>(urlBuilder(PERMANENT_DELETE_ROUTINE, { baseId, routineId }));
