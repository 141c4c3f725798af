import { z } from 'zod';

import { apiClient } from '../api-client';
import { filePartSchema } from '../file-part';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';
import { spaceParamsSchema } from './space-params';

export const UPDATE_SPACE_AVATAR = '/space/{spaceId}/avatar';

export const updateSpaceAvatarRoSchema = z.object({ file: filePartSchema });

export const UpdateSpaceAvatarRoute = registerRoute({
  method: 'patch',
  path: UPDATE_SPACE_AVATAR,
  description: 'Change the avatar of a space',
  request: {
    params: spaceParamsSchema,
    body: { content: { 'multipart/form-data': { schema: updateSpaceAvatarRoSchema } } },
  },
  responses: { 200: { description: 'Avatar changed' } },
  tags: ['space'],
});

/** The form has the image in a part with the name "file". */
export const updateSpaceAvatar = async (spaceId: string, form: FormData) =>
  apiClient.patch<void>(urlBuilder(UPDATE_SPACE_AVATAR, { spaceId }), form, {
    headers: { 'Content-Type': 'multipart/form-data' },
  });
