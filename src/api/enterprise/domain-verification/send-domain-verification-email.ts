import { z } from 'zod';

import { apiClient } from '../../api-client';
import { organizationParamsSchema } from '../../organization/organization-params';
import { jsonBody, registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const SEND_EMAIL_VERIFICATION = '/enterprise/{organizationId}/domain-verification/send-verification-email';

export const sendDomainVerificationEmailRoSchema = z.object({ domain: z.string() });
export type ISendDomainVerificationEmailRo = z.input<typeof sendDomainVerificationEmailRoSchema>;

export const sendDomainVerificationEmailRoute = registerRoute({
  method: 'post',
  path: SEND_EMAIL_VERIFICATION,
  description: 'Send email verification',
  request: { params: organizationParamsSchema, body: jsonBody(sendDomainVerificationEmailRoSchema) },
  responses: { 200: { description: 'Send email verification' } },
  tags: ['enterprise', 'domain-verification'],
});

export const sendDomainVerificationEmail = async (organizationId: string, body: ISendDomainVerificationEmailRo) =>
  apiClient.post<void>(urlBuilder(SEND_EMAIL_VERIFICATION, { organizationId }), body);
