import { apiClient } from '../../api-client';
import {
  type ISendDomainVerificationEmailRo,
  sendDomainVerificationEmailRoSchema,
} from '../../enterprise/domain-verification/send-domain-verification-email';
import { jsonBody, registerRoute } from '../../route';
import { spaceParamsSchema } from '../../space/space-params';
import { urlBuilder } from '../../url';

export const SEND_SPACE_EMAIL_VERIFICATION = '/space/{spaceId}/domain-verification/send-verification-email';

export const SendSpaceDomainVerificationEmailRoute = registerRoute({
  method: 'post',
  path: SEND_SPACE_EMAIL_VERIFICATION,
  description: 'Send space email verification',
  request: { params: spaceParamsSchema, body: jsonBody(sendDomainVerificationEmailRoSchema) },
  responses: { 200: { description: 'Send space email verification' } },
  tags: ['space'],
});

export const sendSpaceDomainVerificationEmail = async (spaceId: string, body: ISendDomainVerificationEmailRo) =>
  apiClient.post<void>(urlBuilder(SEND_SPACE_EMAIL_VERIFICATION, { spaceId }), body);
