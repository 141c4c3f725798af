import { z } from 'zod';

import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';
import { trashParamsSchema } from './trash-params';

export const RESTORE_TRASH = '/trash/restore/{trashId}';

export const RestoreTrashRoute = registerRoute({
  method: 'post',
  path: RESTORE_TRASH,
  description: 'restore a space, project, table, etc.',
  request: { params: trashParamsSchema, query: z.object({ tableId: z.string().optional() }) },
  responses: { 201: { description: 'Restored successfully' } },
  tags: ['space'],
});

export const restoreTrash = async (trashId: string, tableId?: string) =>
  apiClient.post<void>(urlBuilder(RESTORE_TRASH, { trashId }), undefined, { params: { tableId } });
