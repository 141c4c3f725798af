/*
 * Describes and calls the read of an app's site title, description and icon. The path is exported
 * because the update is a PATCH on the same one.
 */
import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { appParamsSchema } from '../app-params';

export const APP_SITE_INFO = '/base/{baseId}/app/{appId}/site-info';

/**
 * The texts and both icon fields may be missing, but `isDefaultIcon` is required. Use it, and not
 * a missing `iconUrl`, to tell whether the app has an icon of its own.
 */
export const appSiteInfoVoSchema = z.object({
  title: z.string().optional(),
  description: z.string().optional(),
  iconUrl: z.string().optional().meta({ description: 'Where the icon can be loaded' }),
  iconPath: z.string().optional().meta({ description: 'Where the icon is stored' }),
  isDefaultIcon: z.boolean(),
});
export type IAppSiteInfoVo = z.infer<typeof appSiteInfoVoSchema>;

export const getAppSiteInfoRoute = registerRoute({
  method: 'get',
  path: APP_SITE_INFO,
  description: 'Get the published-site metadata (title/description/favicon) of an app',
  request: { params: appParamsSchema },
  responses: { 200: jsonResponse('App site info', appSiteInfoVoSchema) },
  tags: ['app'],
});

export const getAppSiteInfo = async (baseId: string, appId: string) =>
  apiClient.get<IAppSiteInfoVo>(urlBuilder(APP_SITE_INFO, { baseId, appId }));
