import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';

export const DEVICE_APP_GET = '/oauth/device/{userCode}';

export const deviceAppGetVoSchema = z.object({
  name: z.string(),
  description: z.string().optional(),
  homepage: z.url(),
  logo: z.url().optional(),
  scopes: z.array(z.string()),
});
export type IDeviceAppGetVo = z.infer<typeof deviceAppGetVoSchema>;

export const deviceAppGetRoute = registerRoute({
  method: 'get',
  path: DEVICE_APP_GET,
  description: 'Get the application waiting on a device user code',
  request: { params: z.object({ userCode: z.string() }) },
  responses: { 200: jsonResponse('Returns the application requesting authorization', deviceAppGetVoSchema) },
  tags: ['oauth'],
});

export const deviceAppGet = async (userCode: string) =>
  apiClient.get<IDeviceAppGetVo>(urlBuilder(DEVICE_APP_GET, { userCode }));
