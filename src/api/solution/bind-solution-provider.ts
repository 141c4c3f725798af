import { z } from 'zod';

import { apiClient } from '../api-client';
import { baseParamsSchema } from '../base/base-params';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';

export const BIND_SOLUTION_PROVIDER = '/base/{baseId}/solution/bind';

export const bindSolutionProviderRoSchema = z.object({
  provider: z.string().min(1),
  credentialId: z.string().min(1).meta({ description: "One of the caller's connections" }),
  alias: z.string().min(1).optional().meta({ description: 'Fill only the slots of this alias' }),
});
export type IBindSolutionProviderRo = z.infer<typeof bindSolutionProviderRoSchema>;

export const bindSolutionProviderVoSchema = z.object({
  bound: z.number().meta({ description: 'How many slots were filled' }),
});
export type IBindSolutionProviderVo = z.infer<typeof bindSolutionProviderVoSchema>;

export const BindSolutionProviderRoute = registerRoute({
  method: 'post',
  path: BIND_SOLUTION_PROVIDER,
  summary: 'Fill every empty slot of a provider with one of my connections',
  description:
    'Binds the connection to each unbound slot of that provider across the base, on every workflow and app. Bound slots are left alone; use the per-resource picker to replace one.',
  request: { params: baseParamsSchema, body: jsonBody(bindSolutionProviderRoSchema) },
  responses: { 200: jsonResponse('OK', bindSolutionProviderVoSchema) },
  tags: ['solution'],
});

export const bindSolutionProvider = async (baseId: string, body: IBindSolutionProviderRo) =>
  apiClient.post<IBindSolutionProviderVo>(urlBuilder(BIND_SOLUTION_PROVIDER, { baseId }), body);
