import { z } from 'zod';

import { apiClient } from '../../api-client';
import { organizationParamsSchema } from '../../organization/organization-params';
import { jsonBody, registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const REGISTER_ORGANIZATION_DOMAIN_FOR_ADMIN = '/admin/organization/{organizationId}/domain-verification';

export const registerOrganizationDomainForAdminRoSchema = z.object({
  domain: z
    .string()
    .trim()
    .toLowerCase()
    .refine((domain) => z.email().safeParse(`admin@${domain}`).success, { message: 'Invalid domain' })
    .meta({ example: 'example.com' }),
});
export type IRegisterOrganizationDomainForAdminRo = z.input<typeof registerOrganizationDomainForAdminRoSchema>;

const description =
  'Register an email domain for an organization without the email-code proof (self-hosted instance admin only)';

export const RegisterOrganizationDomainForAdminRoute = registerRoute({
  method: 'post',
  path: REGISTER_ORGANIZATION_DOMAIN_FOR_ADMIN,
  description,
  request: { params: organizationParamsSchema, body: jsonBody(registerOrganizationDomainForAdminRoSchema) },
  responses: { 201: { description: description } },
  tags: ['admin'],
});

export const registerOrganizationDomainForAdmin = async (
  organizationId: string,
  body: IRegisterOrganizationDomainForAdminRo,
) => apiClient.post<void>(urlBuilder(REGISTER_ORGANIZATION_DOMAIN_FOR_ADMIN, { organizationId }), body);
