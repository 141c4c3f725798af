import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';

export const AUTHORIZE_COMPOSIO_TOOLKIT = '/user-integrations/composio/{toolkit}/authorize';

export const authorizeComposioToolkitRoSchema = z.object({
  callbackUrl: z
    .string()
    .optional()
    .meta({ description: 'Where Composio sends the user after they authorize. Defaults to the integrations page.' }),
});
export type IAuthorizeComposioToolkitRo = z.infer<typeof authorizeComposioToolkitRoSchema>;

export const authorizeComposioToolkitVoSchema = z.object({
  redirectUrl: z.string().meta({ description: "Composio's hosted Connect Link — send the user here." }),
});
export type IAuthorizeComposioToolkitVo = z.infer<typeof authorizeComposioToolkitVoSchema>;

export const authorizeComposioToolkitRoute = registerRoute({
  method: 'post',
  path: AUTHORIZE_COMPOSIO_TOOLKIT,
  summary: 'Start a Composio connection',
  description:
    'Returns a hosted Connect Link for the toolkit. Orvane never builds a provider OAuth flow for this source.',
  request: { params: z.object({ toolkit: z.string() }), body: jsonBody(authorizeComposioToolkitRoSchema) },
  responses: { 200: jsonResponse('Connect Link for the caller to visit', authorizeComposioToolkitVoSchema) },
  tags: ['user-integration'],
});

export const authorizeComposioToolkit = async (toolkit: string, body: IAuthorizeComposioToolkitRo = {}) =>
  apiClient.post<IAuthorizeComposioToolkitVo>(urlBuilder(AUTHORIZE_COMPOSIO_TOOLKIT, { toolkit }), body);
