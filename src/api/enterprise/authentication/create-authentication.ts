import {
  createAuthenticationRoSchema,
  createAuthenticationVoSchema,
  type ICreateAuthenticationRo,
  type ICreateAuthenticationVo,
} from './authentication';
import { apiClient } from '../../api-client';
import { organizationParamsSchema } from '../../organization/organization-params';
import { jsonBody, jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const CREATE_AUTHENTICATION = '/enterprise/{organizationId}/authentication';

export const CreateAuthenticationRoute = registerRoute({
  method: 'post',
  path: CREATE_AUTHENTICATION,
  description: 'Create a authentication',
  request: { params: organizationParamsSchema, body: jsonBody(createAuthenticationRoSchema) },
  responses: { 201: jsonResponse('Create a authentication', createAuthenticationVoSchema) },
  tags: ['enterprise', 'authentication'],
});

export const createAuthentication = async (organizationId: string, body: ICreateAuthenticationRo) =>
  apiClient.post<ICreateAuthenticationVo>(urlBuilder(CREATE_AUTHENTICATION, { organizationId }), body);
