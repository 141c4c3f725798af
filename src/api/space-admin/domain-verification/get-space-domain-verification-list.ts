import { apiClient } from '../../api-client';
import {
  getDomainVerificationListVoSchema,
  type IGetDomainVerificationListVo,
} from '../../enterprise/domain-verification/get-domain-verification-list';
import { jsonResponse, registerRoute } from '../../route';
import { spaceParamsSchema } from '../../space/space-params';
import { urlBuilder } from '../../url';

export const GET_SPACE_DOMAIN_VERIFICATION = '/space/{spaceId}/domain-verification';

export const GetSpaceDomainVerificationRoute = registerRoute({
  method: 'get',
  path: GET_SPACE_DOMAIN_VERIFICATION,
  description: 'Get a space domain verification list',
  request: { params: spaceParamsSchema },
  responses: { 200: jsonResponse('Get a space domain verification list', getDomainVerificationListVoSchema) },
  tags: ['space'],
});

export const getSpaceDomainVerificationList = async (spaceId: string) =>
  apiClient.get<IGetDomainVerificationListVo>(urlBuilder(GET_SPACE_DOMAIN_VERIFICATION, { spaceId }));
