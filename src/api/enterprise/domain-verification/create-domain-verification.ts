import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const DOMAIN_VERIFICATION_CREATE = '/enterprise/{organizationId}/domain-verification';

export const createDomainVerificationRoSchema = z.object({ domain: z.string().trim(), verifyCode: z.string().trim() });
export type ICreateDomainVerificationRo = z.input<typeof createDomainVerificationRoSchema>;

export const createDomainVerificationVoSchema = z.object({ id: z.string(), domain: z.string() });
export type ICreateDomainVerificationVo = z.infer<typeof createDomainVerificationVoSchema>;

export const createDomainVerificationRoute = registerRoute({
  method: 'post',
  path: DOMAIN_VERIFICATION_CREATE,
  description: 'Create a domain verification',
  request: {
    params: z.object({ organizationId: z.string().trim() }),
    body: jsonBody(createDomainVerificationRoSchema),
  },
  responses: { 200: jsonResponse('Create a domain verification', createDomainVerificationVoSchema) },
  tags: ['enterprise', 'domain-verification'],
});

export const createDomainVerification = async (organizationId: string, body: ICreateDomainVerificationRo) =>
  apiClient.post<ICreateDomainVerificationVo>(urlBuilder(DOMAIN_VERIFICATION_CREATE, { organizationId }), body);
