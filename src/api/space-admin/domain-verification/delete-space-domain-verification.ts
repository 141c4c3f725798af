import { z } from 'zod';

import { apiClient } from '../../api-client';
import { registerRoute } from '../../route';
import { spaceParamsSchema } from '../../space/space-params';
import { urlBuilder } from '../../url';

export const DELETE_SPACE_DOMAIN_VERIFICATION = '/space/{spaceId}/domain-verification';

export const DeleteSpaceDomainVerificationRoute = registerRoute({
  method: 'delete',
  path: DELETE_SPACE_DOMAIN_VERIFICATION,
  description: 'Delete a space domain verification',
  request: { params: spaceParamsSchema, query: z.object({ domain: z.string() }) },
  responses: { 200: { description: 'Delete a space domain verification' } },
  tags: ['space'],
});

export const deleteSpaceDomainVerification = async (spaceId: string, domain: string) =>
  apiClient.delete<void>(urlBuilder(DELETE_SPACE_DOMAIN_VERIFICATION, { spaceId }), { params: { domain } });
