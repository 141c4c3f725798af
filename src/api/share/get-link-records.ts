import { z } from 'zod';

import { apiClient } from '../api-client';
import { getRecordsRoSchema } from '../record/get-records';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { shareParamsSchema } from './share-params';

export const SHARE_VIEW_LINK_RECORDS = '/share/{shareId}/view/link-records';

/** Whether to list the records that a link field could hold, or those that it holds. */
export enum ShareViewLinkRecordsType {
  Candidate = 'candidate',
  Selected = 'selected',
}

export const shareViewLinkRecordsRoSchema = getRecordsRoSchema.pick({ take: true, skip: true }).extend({
  fieldId: z.string(),
  search: z.string().optional(),
  type: z.enum(ShareViewLinkRecordsType).optional().meta({ description: 'Only used for plugin views' }),
});
export type IShareViewLinkRecordsRo = z.input<typeof shareViewLinkRecordsRoSchema>;

export const shareViewLinkRecordsVoSchema = z.array(z.object({ id: z.string(), title: z.string().optional() }));
export type IShareViewLinkRecordsVo = z.infer<typeof shareViewLinkRecordsVoSchema>;

export const ShareViewLinkRecordsRoute = registerRoute({
  method: 'get',
  path: SHARE_VIEW_LINK_RECORDS,
  description:
    'In a view with a field selector, link the records list of the associated field selector to get the. Linking the desired ones inside the share view should fetch the ones that have already been selected.',
  request: { params: shareParamsSchema, query: shareViewLinkRecordsRoSchema },
  responses: { 200: jsonResponse('Link records list', shareViewLinkRecordsVoSchema) },
  tags: ['share'],
});

export const getShareViewLinkRecords = async (shareId: string, query: IShareViewLinkRecordsRo) =>
  apiClient.get<IShareViewLinkRecordsVo>(urlBuilder(SHARE_VIEW_LINK_RECORDS, { shareId }), { params: query });
