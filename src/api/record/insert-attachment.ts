import { z } from 'zod';

import { attachmentItemSchema, type IAttachmentItem } from '@/core/fields/attachment-field';
import { type IRecord, recordSchema } from '@/core/tables/record';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { attachmentCellParamsSchema } from './record-params';

export const INSERT_ATTACHMENT_URL = '/table/{tableId}/record/{recordId}/{fieldId}/insertAttachment';

export const insertAttachmentRoSchema = z.object({
  attachments: z.array(attachmentItemSchema).min(1),
  anchorId: z.string().optional().meta({
    description:
      'The attachment after which the new ones go. When it is absent or not found in the cell, they are appended at the end.',
  }),
});
export type IInsertAttachmentRo = z.infer<typeof insertAttachmentRoSchema>;

export const InsertAttachmentRoute = registerRoute({
  method: 'post',
  path: INSERT_ATTACHMENT_URL,
  summary: 'Insert attachments at anchor',
  description:
    'Insert attachments into the cell after the anchor, or at the end when the anchor is absent or not found.',
  request: {
    params: attachmentCellParamsSchema,
    body: {
      ...jsonBody(insertAttachmentRoSchema),
      description: 'Attachments to insert and optional anchor position',
      required: true,
    },
  },
  responses: { 201: jsonResponse('Returns record data after update.', recordSchema) },
  tags: ['record'],
});

export const insertAttachment = async (
  tableId: string,
  recordId: string,
  fieldId: string,
  attachments: IAttachmentItem[],
  anchorId?: string,
) =>
  apiClient.post<IRecord>(urlBuilder(INSERT_ATTACHMENT_URL, { tableId, recordId, fieldId }), { attachments, anchorId });
