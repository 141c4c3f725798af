import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { spaceParamsSchema } from '../space/space-params';
import { urlBuilder } from '../url';

export const REFRESH_ATTACHMENT_SIZE = '/space/{spaceId}/billing/attachment-size/refresh';

export const refreshAttachmentSizeVoSchema = z.object({
  totalSize: z.number().meta({ description: 'In bytes' }),
  calibratedAt: z.string().meta({ description: 'When it was counted' }),
  fromCache: z.boolean().optional(),
});
export type IRefreshAttachmentSizeVo = z.infer<typeof refreshAttachmentSizeVoSchema>;

export const RefreshAttachmentSizeRoute = registerRoute({
  method: 'post',
  path: REFRESH_ATTACHMENT_SIZE,
  description: 'Recalculate the attachment storage usage for a space',
  request: { params: spaceParamsSchema },
  responses: {
    200: jsonResponse('The refreshed attachment storage usage in bytes', refreshAttachmentSizeVoSchema),
  },
  tags: ['billing', 'usage'],
});

export const refreshAttachmentSize = async (spaceId: string) =>
  apiClient.post<IRefreshAttachmentSizeVo>(urlBuilder(REFRESH_ATTACHMENT_SIZE, { spaceId }));
