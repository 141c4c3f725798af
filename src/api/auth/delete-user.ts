import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { deleteUserSpacesVoSchema, type IDeleteUserSpacesVo } from './get-delete-user-spaces';

export const DELETE_USER = '/auth/user';

export const deleteUserSchemaRo = z.object({
  confirm: z.literal('DELETE', { error: 'Please enter DELETE to confirm' }),
  spaceIds: z
    .array(z.string())
    .optional()
    .meta({ description: 'The spaces without another owner that go to the trash with the account' }),
});
export type IDeleteUserRo = z.infer<typeof deleteUserSchemaRo>;

/** The data of the error when an account can't be deleted. */
export const deleteUserErrorDataSchema = deleteUserSpacesVoSchema;
export type IDeleteUserErrorData = IDeleteUserSpacesVo;

export const deleteUserRoute = registerRoute({
  method: 'delete',
  path: DELETE_USER,
  description: 'Delete the account of the current user',
  request: { query: deleteUserSchemaRo },
  responses: {
    200: { description: 'Account deleted' },
    400: jsonResponse(
      'Nothing is deleted: spaces would be left without an owner',
      z.object({ data: deleteUserErrorDataSchema }),
    ),
  },
  tags: ['auth'],
});

export const deleteUser = async (confirm: IDeleteUserRo['confirm'], spaceIds?: string[]) =>
  apiClient.delete<void>(DELETE_USER, { params: { confirm, spaceIds } });
