/*
 * Registers and sends changes to the title, description and icon of an app's site; the answer is a
 * version number. The path is that of the read, so the method alone tells the two routes apart.
 */
import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../../route';
import { UPLOAD_TIMEOUT_MS } from '../../upload-time';
import { urlBuilder } from '../../url';
import { appParamsSchema } from '../app-params';
import { APP_SITE_INFO } from './get-app-site-info';
import { appSiteIconSchema } from './site-icon';

/**
 * Trimming comes before the length check, so blanks at the ends don't count towards 120 or 500,
 * and a title of blanks becomes an empty string.
 */
export const updateAppSiteInfoRoSchema = z.object({
  title: z.string().trim().max(120).optional(),
  description: z.string().trim().max(500).optional(),
  icon: appSiteIconSchema.nullish().meta({ description: 'Null brings the default icon back' }),
});
export type IUpdateAppSiteInfoRo = z.infer<typeof updateAppSiteInfoRoSchema>;

export const updateAppSiteInfoVoSchema = z.object({ version: z.number() });
export type IUpdateAppSiteInfoVo = z.infer<typeof updateAppSiteInfoVoSchema>;

export const updateAppSiteInfoRoute = registerRoute({
  method: 'patch',
  path: APP_SITE_INFO,
  description: 'Update the published-site metadata (title/description/favicon) of an app',
  request: { params: appParamsSchema, body: jsonBody(updateAppSiteInfoRoSchema) },
  responses: { 200: jsonResponse('App site info updated', updateAppSiteInfoVoSchema) },
  tags: ['app'],
});

/**
 * An icon travels inside the JSON body and can be almost 7 million characters long, so a request
 * with one gets the upload timeout. A null or missing icon sets no timeout here.
 */
export const updateAppSiteInfo = async (baseId: string, appId: string, body: IUpdateAppSiteInfoRo) =>
  apiClient.patch<IUpdateAppSiteInfoVo>(
    urlBuilder(APP_SITE_INFO, { baseId, appId }),
    body,
    body.icon ? { timeout: UPLOAD_TIMEOUT_MS } : {},
  );
