import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { accessTokenItemSchema, accessTokenScopesSchema } from './access-token';

export const CREATE_ACCESS_TOKEN = '/access-token';

export const createAccessTokenRoSchema = z.object({
  name: z.string().min(1),
  description: z.string().optional(),
  scopes: accessTokenScopesSchema,
  spaceIds: z.array(z.string()).min(1).nullish(),
  baseIds: z.array(z.string()).min(1).nullish(),
  hasFullAccess: z.boolean().optional(),
  expiredTime: z
    .string()
    .refine((text) => !Number.isNaN(Date.parse(text)), 'expiredTime: Invalid Date ')
    .meta({ type: 'string', example: '2024-03-25' }),
});
export type ICreateAccessTokenRo = z.infer<typeof createAccessTokenRoSchema>;

/** The value of a token comes only in this answer and in that of a refresh. Keep both out of caches and logs. */
export const createAccessTokenVoSchema = accessTokenItemSchema.extend({
  name: z.string().min(1),
  spaceIds: z.array(z.string()).nullish(),
  baseIds: z.array(z.string()).nullish(),
  token: z.string(),
  lastUsedTime: z.string(),
});
export type ICreateAccessTokenVo = z.infer<typeof createAccessTokenVoSchema>;

export const createAccessRoute = registerRoute({
  method: 'post',
  path: CREATE_ACCESS_TOKEN,
  description: 'Create access token',
  request: { body: jsonBody(createAccessTokenRoSchema) },
  responses: { 201: jsonResponse('Returns access token.', createAccessTokenVoSchema) },
  tags: ['access-token'],
});

export const createAccessToken = async (body: ICreateAccessTokenRo) =>
  apiClient.post<ICreateAccessTokenVo>(CREATE_ACCESS_TOKEN, body);
