import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, registerRoute } from '../route';

export const UPDATE_USER_LANG = '/user/lang';

export const updateUserLangRoSchema = z.object({
  lang: z.string().meta({ description: "Empty when the interface follows the device's language" }),
});
export type IUpdateUserLangRo = z.infer<typeof updateUserLangRoSchema>;

export const UpdateUserLangRoute = registerRoute({
  method: 'patch',
  path: UPDATE_USER_LANG,
  description: 'Update user language',
  request: { body: jsonBody(updateUserLangRoSchema) },
  responses: { 200: { description: 'Successfully update.' } },
  tags: ['user'],
});

export const updateUserLang = async (body: IUpdateUserLangRo) => apiClient.patch<void>(UPDATE_USER_LANG, body);
