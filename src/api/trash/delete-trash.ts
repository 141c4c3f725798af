import { z } from 'zod';

import { apiClient } from '../api-client';
import { flagQuerySchema } from '../flag-query';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';
import { trashParamsSchema } from './trash-params';

export const DELETE_TRASH = '/trash/{trashId}';

export const deleteTrashQuerySchema = z.object({
  force: flagQuerySchema.meta({
    type: 'string',
    description:
      'Removes a trashed space that keeps its data in its own database without cleaning that database. The data may remain there and has to be cleaned up by hand. Not supported for other trash items.',
  }),
});
export type IDeleteTrashQuery = z.output<typeof deleteTrashQuerySchema>;

export const DeleteTrashRoute = registerRoute({
  method: 'delete',
  path: DELETE_TRASH,
  description: 'Permanently delete a trash item by trashId',
  request: { params: trashParamsSchema, query: deleteTrashQuerySchema },
  responses: { 200: { description: 'Deleted successfully' } },
  tags: ['trash'],
});

export const deleteTrash = async (trashId: string, query?: IDeleteTrashQuery) =>
  apiClient.delete<void>(urlBuilder(DELETE_TRASH, { trashId }), { params: query });
