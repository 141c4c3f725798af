import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';

export const DELETE_USER_SPACES = '/auth/user/sole-owner-spaces';

/** A space that has no other owner. The account can't be deleted as long as there is one. */
export const deleteUserBlockingSpaceSchema = z.object({
  id: z.string(),
  name: z.string(),
  hasOtherMembers: z.boolean(),
});
export type IDeleteUserBlockingSpace = z.infer<typeof deleteUserBlockingSpaceSchema>;

export const deleteUserSpacesVoSchema = z.object({ spaces: z.array(deleteUserBlockingSpaceSchema) });
export type IDeleteUserSpacesVo = z.infer<typeof deleteUserSpacesVoSchema>;

export const getDeleteUserSpacesRoute = registerRoute({
  method: 'get',
  path: DELETE_USER_SPACES,
  description: 'List the spaces that would be left without an owner if the current user were deleted',
  responses: { 200: jsonResponse('The spaces that only the current user owns', deleteUserSpacesVoSchema) },
  tags: ['auth'],
});

export const getDeleteUserSpaces = async () => apiClient.get<IDeleteUserSpacesVo>(DELETE_USER_SPACES);
