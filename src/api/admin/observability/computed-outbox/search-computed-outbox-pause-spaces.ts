import { z } from 'zod';

import { computedOutboxPauseScopeSchema, computedOutboxStorageSchema } from './pause';
import { apiClient } from '../../../api-client';
import { jsonResponse, registerRoute } from '../../../route';

export const SEARCH_COMPUTED_OUTBOX_PAUSE_SPACES = '/admin/observability/computed-outbox/pauses/spaces';

export const searchComputedOutboxPauseSpacesRoSchema = z.object({
  search: z.string().trim().min(1).max(100),
  limit: z.coerce.number<number>().int().min(1).max(50).default(20),
});
export type ISearchComputedOutboxPauseSpacesRo = z.input<typeof searchComputedOutboxPauseSpacesRoSchema>;

export const computedOutboxPauseSpaceSchema = z.object({
  spaceId: z.string(),
  spaceName: z.string(),
  storage: computedOutboxStorageSchema,
  targetId: z.string(),
  bindingState: z.string().nullable(),
  paused: z.boolean(),
  pauses: z.array(computedOutboxPauseScopeSchema),
});

export const computedOutboxPauseSpaceListVoSchema = z.object({ spaces: z.array(computedOutboxPauseSpaceSchema) });
export type IComputedOutboxPauseSpaceListVo = z.infer<typeof computedOutboxPauseSpaceListVoSchema>;

export const searchComputedOutboxPauseSpacesRoute = registerRoute({
  method: 'get',
  path: SEARCH_COMPUTED_OUTBOX_PAUSE_SPACES,
  description: 'Find spaces that can be paused and report their current data-database route',
  request: { query: searchComputedOutboxPauseSpacesRoSchema },
  responses: { 200: jsonResponse('Successful response', computedOutboxPauseSpaceListVoSchema) },
  tags: ['admin', 'observability'],
});

export const searchComputedOutboxPauseSpaces = async (query: ISearchComputedOutboxPauseSpacesRo) =>
  apiClient.get<IComputedOutboxPauseSpaceListVo>(SEARCH_COMPUTED_OUTBOX_PAUSE_SPACES, { params: query });
