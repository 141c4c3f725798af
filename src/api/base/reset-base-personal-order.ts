import { z } from 'zod';

import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';

export const RESET_BASE_PERSONAL_ORDER = '/base/personal-order/{spaceId}';

export const resetBasePersonalOrderRoute = registerRoute({
  method: 'delete',
  path: RESET_BASE_PERSONAL_ORDER,
  title: 'Reset personal project order',
  description: "Forget the caller's own order of the projects of a space.",
  request: { params: z.object({ spaceId: z.string() }) },
  responses: { 200: { description: 'The projects are in the order of the last visits again' } },
  tags: ['base'],
});

export const resetBasePersonalOrder = async (spaceId: string) =>
  apiClient.delete<void>(urlBuilder(RESET_BASE_PERSONAL_ORDER, { spaceId }));
