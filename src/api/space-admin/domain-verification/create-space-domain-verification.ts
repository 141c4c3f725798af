import { apiClient } from '../../api-client';
import {
  createDomainVerificationRoSchema,
  createDomainVerificationVoSchema,
  type ICreateDomainVerificationRo,
  type ICreateDomainVerificationVo,
} from '../../enterprise/domain-verification/create-domain-verification';
import { jsonBody, jsonResponse, registerRoute } from '../../route';
import { spaceParamsSchema } from '../../space/space-params';
import { urlBuilder } from '../../url';

export const CREATE_SPACE_DOMAIN_VERIFICATION = '/space/{spaceId}/domain-verification';

export const CreateSpaceDomainVerificationRoute = registerRoute({
  method: 'post',
  path: CREATE_SPACE_DOMAIN_VERIFICATION,
  description: 'Create a space domain verification',
  request: { params: spaceParamsSchema, body: jsonBody(createDomainVerificationRoSchema) },
  responses: { 200: jsonResponse('Create a space domain verification', createDomainVerificationVoSchema) },
  tags: ['space'],
});

export const createSpaceDomainVerification = async (spaceId: string, body: ICreateDomainVerificationRo) =>
  apiClient.post<ICreateDomainVerificationVo>(urlBuilder(CREATE_SPACE_DOMAIN_VERIFICATION, { spaceId }), body);
