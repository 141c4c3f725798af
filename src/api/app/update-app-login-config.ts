/*
 * Registers and sends the change of an app's login configuration. The body carries the
 * configuration or null, and an optional header asks for a restart of the preview. The answer
 * tells whether the preview was reloaded and may give its URL.
 */
import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { appParamsSchema } from './app-params';
import { getAppVoSchema } from './get-app';
import { loginConfigSchema } from './login-config';

export const UPDATE_APP_LOGIN_CONFIG = '/base/{baseId}/app/{appId}/login-config';

/** A request with this header restarts the preview, if the change needs that to take effect. */
export const X_PREVIEW_RESTART = 'x-preview-restart';

/**
 * Nullable but not optional: `{}` fails, so a forgotten key can't remove a configuration. The
 * provider rule of the configuration holds here as well: `enabled: true` with no providers is
 * rejected.
 */
export const updateAppLoginConfigRoSchema = z.object({
  loginConfig: loginConfigSchema.nullable().meta({ description: 'The whole configuration; null removes it' }),
});
/**
 * The input type lets a caller leave out `providers` and `access.mode`, which have defaults;
 * `z.infer` would demand `providers`.
 */
export type IUpdateAppLoginConfigRo = z.input<typeof updateAppLoginConfigRoSchema>;

/**
 * Picked from the app schema, so `loginConfig` has the same shape here as when the app is read.
 */
export const updateAppLoginConfigVoSchema = getAppVoSchema.pick({ id: true, loginConfig: true }).extend({
  previewReloaded: z.boolean(),
  previewUrl: z.string().optional(),
});
export type IUpdateAppLoginConfigVo = z.input<typeof updateAppLoginConfigVoSchema>;

export const updateAppLoginConfigRoute = registerRoute({
  method: 'patch',
  path: UPDATE_APP_LOGIN_CONFIG,
  description:
    'Update app login config. Backend decides whether the sandbox dev server needs a restart based on the diff.',
  request: { params: appParamsSchema, body: jsonBody(updateAppLoginConfigRoSchema) },
  responses: { 200: jsonResponse('App login config updated', updateAppLoginConfigVoSchema) },
  tags: ['app'],
});

/** Replaces the whole configuration: what is left out is removed. */
export const updateAppLoginConfig = async (
  baseId: string,
  appId: string,
  body: IUpdateAppLoginConfigRo,
  { previewRestart }: { previewRestart?: boolean } = {},
) =>
  apiClient.patch<IUpdateAppLoginConfigVo>(
    urlBuilder(UPDATE_APP_LOGIN_CONFIG, { baseId, appId }),
    body,
    previewRestart ? { headers: { [X_PREVIEW_RESTART]: 'true' } } : undefined,
  );
