import { z } from 'zod';

import { apiClient } from '../api-client';
import { baseParamsSchema } from '../base/base-params';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { unsubscribeEmailLinkMetaDataVoSchema, UnsubscribeSourceType } from './unsubscribe-source';

export const GET_UNSUBSCRIBE_LIST = '/unsubscribe/list/{baseId}';

const unsubscribeListRoSchema = z.object({
  pageSize: z.coerce.number<number>().int().min(1).max(100).default(10),
  cursor: z.string().optional(),
  search: z.string().optional(),
});
type IUnsubscribeListRo = z.input<typeof unsubscribeListRoSchema>;

const listedFrom = <Source extends UnsubscribeSourceType, MetaData extends z.ZodType>(
  source: Source,
  metaData: MetaData,
) => z.object({ email: z.string(), createdTime: z.string(), sourceType: z.literal(source), sourceMetaData: metaData });

export const unsubscribeItemVoSchema = z.discriminatedUnion('sourceType', [
  listedFrom(UnsubscribeSourceType.Empty, z.literal(null)),
  listedFrom(UnsubscribeSourceType.Legacy, z.literal(null)),
  listedFrom(UnsubscribeSourceType.Import, z.literal(null)),
  listedFrom(UnsubscribeSourceType.EmailLink, unsubscribeEmailLinkMetaDataVoSchema),
]);

export const unsubscribeListVoSchema = z.array(unsubscribeItemVoSchema);

export const unsubscribeListPaginatedVoSchema = z.object({
  data: unsubscribeListVoSchema,
  hasMore: z.boolean(),
  pageSize: z.number(),
});
export type IUnsubscribeListPaginatedVo = z.infer<typeof unsubscribeListPaginatedVoSchema>;

export const getUnSubscribeListRoute = registerRoute({
  method: 'get',
  path: GET_UNSUBSCRIBE_LIST,
  description: 'Get paginated unsubscribe list by baseId',
  request: { params: baseParamsSchema, query: unsubscribeListRoSchema },
  responses: { 200: jsonResponse('Returns paginated unsubscribe list.', unsubscribeListPaginatedVoSchema) },
  tags: ['unsubscribe'],
});

/** The answer says whether there are further pages, but not how to get them. */
export const getUnSubscribeList = async (baseId: string, query?: IUnsubscribeListRo) =>
  apiClient.get<IUnsubscribeListPaginatedVo>(urlBuilder(GET_UNSUBSCRIBE_LIST, { baseId }), { params: query });
