import { apiClient } from '../api-client';
import { refuseEmptyList } from '../query-values';
import { registerRoute } from '../route';
import { type ITrashItemsRo, trashItemsRoSchema } from './get-trash-items';

export const RESET_TRASH_ITEMS = '/trash/reset-items';

export const resetTrashItemsRoSchema = trashItemsRoSchema;
export type IResetTrashItemsRo = ITrashItemsRo;

export const ResetTrashItemsRoute = registerRoute({
  method: 'delete',
  path: RESET_TRASH_ITEMS,
  title: 'Clear project or table trash',
  description: 'Permanently delete the trash items of a project or a table.',
  request: { query: resetTrashItemsRoSchema },
  responses: { 200: { description: 'Cleared successfully' } },
  tags: ['base'],
});

export const resetTrashItems = async (query: IResetTrashItemsRo) => {
  const { resourceTypes, deletedBy } = query;
  if (resourceTypes) refuseEmptyList('resourceTypes', resourceTypes);
  if (deletedBy) refuseEmptyList('deletedBy', deletedBy);
  return apiClient.delete<void>(RESET_TRASH_ITEMS, { params: query });
};
