import { z } from 'zod';

import { triggerParamsSchema } from './trigger-params';
import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const LIST_MAILBOXES = '/base/{baseId}/workflow/{workflowId}/trigger/{triggerId}/list-mailboxes';

export const listMailboxesVoSchema = z.array(z.object({ id: z.string(), name: z.string() }));
export type IListMailboxesVo = z.infer<typeof listMailboxesVoSchema>;

export const listMailboxesRoute = registerRoute({
  method: 'get',
  path: LIST_MAILBOXES,
  description: 'List available mailbox folders for the configured email connection',
  request: { params: triggerParamsSchema },
  responses: { 200: jsonResponse('Successfully listed mailbox folders', listMailboxesVoSchema) },
  tags: ['automation'],
});

export const listMailboxes = async (baseId: string, workflowId: string, triggerId: string) =>
  apiClient.get<IListMailboxesVo>(urlBuilder(LIST_MAILBOXES, { baseId, workflowId, triggerId }));
