import { z } from 'zod';

import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';

export const DELETE_GRANT = '/credential/grant/{grantId}';

export const DeleteGrantRoute = registerRoute({
  method: 'delete',
  path: DELETE_GRANT,
  summary: 'Revoke a grant',
  description:
    'Allowed for the credential owner and for anyone who can edit the resource. By default a placeholder is left so editors see the gap; pass keepSlot=false when the resource no longer needs it.',
  request: {
    params: z.object({ grantId: z.string() }),
    query: z.object({ keepSlot: z.enum(['true', 'false']).optional() }),
  },
  responses: { 204: { description: 'Deleted' } },
  tags: ['credential'],
});

export const deleteGrant = async (grantId: string, options?: { keepSlot?: boolean }) =>
  apiClient.delete<void>(
    urlBuilder(DELETE_GRANT, { grantId }),
    options?.keepSlot === false ? { params: { keepSlot: 'false' } } : undefined,
  );
