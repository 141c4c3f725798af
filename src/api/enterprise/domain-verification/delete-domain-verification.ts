import { z } from 'zod';

import { apiClient } from '../../api-client';
import { organizationParamsSchema } from '../../organization/organization-params';
import { registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const DELETE_DOMAIN_VERIFICATION = '/enterprise/{organizationId}/domain-verification';

export const deleteDomainVerificationRoute = registerRoute({
  method: 'delete',
  path: DELETE_DOMAIN_VERIFICATION,
  description: 'Delete a domain verification',
  request: { params: organizationParamsSchema, query: z.object({ domain: z.string() }) },
  responses: { 200: { description: 'Delete a domain verification' } },
  tags: ['enterprise', 'domain-verification'],
});

export const deleteDomainVerification = async (organizationId: string, domain: string) =>
  apiClient.delete<void>(urlBuilder(DELETE_DOMAIN_VERIFICATION, { organizationId }), { params: { domain } });
