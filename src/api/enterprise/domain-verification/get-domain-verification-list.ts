import { z } from 'zod';

import { apiClient } from '../../api-client';
import { organizationParamsSchema } from '../../organization/organization-params';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const GET_DOMAIN_VERIFICATION = '/enterprise/{organizationId}/domain-verification';

export const getDomainVerificationItem = z.object({ id: z.string(), domain: z.string(), createdTime: z.string() });

export const getDomainVerificationListVoSchema = z.array(getDomainVerificationItem);
export type IGetDomainVerificationListVo = z.infer<typeof getDomainVerificationListVoSchema>;

export const getDomainVerificationRoute = registerRoute({
  method: 'get',
  path: GET_DOMAIN_VERIFICATION,
  description: 'Get a domain verification',
  request: { params: organizationParamsSchema },
  responses: { 200: jsonResponse('Get a domain verification', getDomainVerificationListVoSchema) },
  tags: ['enterprise', 'domain-verification'],
});

export const getDomainVerificationList = async (organizationId: string) =>
  apiClient.get<IGetDomainVerificationListVo>(urlBuilder(GET_DOMAIN_VERIFICATION, { organizationId }));
