import { z } from 'zod';

import { apiClient } from '../api-client';
import { filePartSchema } from '../file-part';
import { registerRoute } from '../route';
import { UPLOAD_TIMEOUT_MS } from '../upload-time';

export const UPDATE_USER_AVATAR = '/user/avatar';

export const updateUserAvatarRoSchema = z.object({ file: filePartSchema });

export const UpdateUserAvatarRoute = registerRoute({
  method: 'patch',
  path: UPDATE_USER_AVATAR,
  description: 'Update user avatar',
  request: { body: { content: { 'multipart/form-data': { schema: updateUserAvatarRoSchema } } } },
  responses: { 200: { description: 'Successfully update.' } },
  tags: ['user'],
});

/** The form has the image in a part with the name "file". */
export const updateUserAvatar = async (form: FormData) =>
  apiClient.patch<void>(UPDATE_USER_AVATAR, form, {
    headers: { 'Content-Type': 'multipart/form-data' },
    timeout: UPLOAD_TIMEOUT_MS,
  });
