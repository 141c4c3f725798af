/*
 * Registers and sends changes to an app's name and description; the answer holds both, with the
 * ids of the app and its base.
 */
import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { appParamsSchema } from './app-params';
import { getAppVoSchema } from './get-app';

export const UPDATE_APP_PROPS = '/base/{baseId}/app/{appId}/props';

/**
 * Either key may be left out, and `{}` passes. A name has 1 to 100 characters and can't be null,
 * whereas the description can. Nothing is trimmed, so blanks count towards the length.
 */
export const updateAppPropsRoSchema = z.object({
  name: z.string().min(1).max(100).optional(),
  description: z.string().nullish(),
});
export type IUpdateAppPropsRo = z.infer<typeof updateAppPropsRoSchema>;

/**
 * Picked from the app schema, so a change to one of these fields there applies here too.
 */
export const updateAppPropsVoSchema = getAppVoSchema.pick({ id: true, baseId: true, name: true, description: true });
export type IUpdateAppPropsVo = z.infer<typeof updateAppPropsVoSchema>;

export const updateAppPropsRoute = registerRoute({
  method: 'patch',
  path: UPDATE_APP_PROPS,
  title: 'Patch project app props',
  description: 'Update app props',
  request: { params: appParamsSchema, body: jsonBody(updateAppPropsRoSchema) },
  responses: { 200: jsonResponse('App props updated', updateAppPropsVoSchema) },
  tags: ['app'],
});

export const updateAppProps = async (baseId: string, appId: string, body: IUpdateAppPropsRo) =>
  apiClient.patch<IUpdateAppPropsVo>(urlBuilder(UPDATE_APP_PROPS, { baseId, appId }), body);
