import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';
import { routineParamsSchema } from './routine-params';

export const DELETE_ROUTINE = '/base/{baseId}/routine/{routineId}';

export const DeleteRoutineRoute = registerRoute({
  method: 'delete',
  path: DELETE_ROUTINE,
  summary: 'Soft-delete routine',
  description:
    'Soft delete: run history and chats stay readable, the bot user is deactivated and removed from the base collaborators.',
  request: { params: routineParamsSchema },
  responses: { 200: { description: 'Deleted' } },
  tags: ['routine'],
});

export const deleteRoutine = async (baseId: string, routineId: string) =>
  apiClient.delete<void>(urlBuilder(DELETE_ROUTINE, { baseId, routineId }));
