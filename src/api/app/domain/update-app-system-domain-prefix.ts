import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { appAccessUrlTypeSchema } from '../app-access-url-type';
import { appParamsSchema } from '../app-params';

export const UPDATE_APP_SYSTEM_DOMAIN_PREFIX = '/base/{baseId}/app/{appId}/system-domain-prefix';

/** One label of a host name. */
export const systemDomainPrefixSchema = z
  .string()
  .min(1)
  .max(63)
  .regex(/^[a-z0-9](?:[a-z0-9-]{0,61}[a-z0-9])?$/);

export const updateAppSystemDomainPrefixRoSchema = z.object({ prefix: systemDomainPrefixSchema });
export type IUpdateAppSystemDomainPrefixRo = z.infer<typeof updateAppSystemDomainPrefixRoSchema>;

export const updateAppSystemDomainPrefixVoSchema = z.object({
  systemDomainPrefix: z.string(),
  systemDomain: z.string().meta({ description: 'What follows the prefix' }),
  systemDomainUrl: z.string(),
  accessUrl: z.string().nullable().meta({ description: 'Where the published app is reached now' }),
  accessUrlType: appAccessUrlTypeSchema.nullable(),
  accessUrlNeedsRefresh: z.boolean().optional(),
});
export type IUpdateAppSystemDomainPrefixVo = z.infer<typeof updateAppSystemDomainPrefixVoSchema>;

export const updateAppSystemDomainPrefixRoute = registerRoute({
  method: 'patch',
  path: UPDATE_APP_SYSTEM_DOMAIN_PREFIX,
  description: 'Update app system domain prefix',
  request: { params: appParamsSchema, body: jsonBody(updateAppSystemDomainPrefixRoSchema) },
  responses: { 200: jsonResponse('App system domain prefix updated', updateAppSystemDomainPrefixVoSchema) },
  tags: ['app'],
});

export const updateAppSystemDomainPrefix = async (
  baseId: string,
  appId: string,
  body: IUpdateAppSystemDomainPrefixRo,
) =>
  apiClient.patch<IUpdateAppSystemDomainPrefixVo>(urlBuilder(UPDATE_APP_SYSTEM_DOMAIN_PREFIX, { baseId, appId }), body);
