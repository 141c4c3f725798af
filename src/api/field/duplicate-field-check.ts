import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { crossSpaceTableAffectedFieldSchema } from '../table/cross-space-affected-field';
import { urlBuilder } from '../url';
import { fieldParamsSchema } from './field-params';

export const DUPLICATE_FIELD_CHECK = '/base/{baseId}/table/{tableId}/field/{fieldId}/duplicate-check';

export const duplicateFieldCheckVoSchema = z.object({
  affectedFields: z.array(crossSpaceTableAffectedFieldSchema).meta({
    description: 'The field, where a duplicate would turn it into a single line text; else nothing',
  }),
});
export type IDuplicateFieldCheckVo = z.infer<typeof duplicateFieldCheckVoSchema>;

export const DuplicateFieldCheckRoute = registerRoute({
  method: 'get',
  path: DUPLICATE_FIELD_CHECK,
  summary: 'Check cross-space affected fields for field duplicate',
  description:
    'Check whether this field would be downgraded to single line text on duplicate due to cross-space references. Returns an empty list when no downgrade is needed.',
  request: { params: z.object({ baseId: z.string(), ...fieldParamsSchema.shape }) },
  responses: {
    200: jsonResponse('The list of cross-space affected fields (empty or single-entry).', duplicateFieldCheckVoSchema),
  },
  tags: ['field'],
});

export const duplicateFieldCheck = async (baseId: string, tableId: string, fieldId: string) =>
  apiClient.get<IDuplicateFieldCheckVo>(urlBuilder(DUPLICATE_FIELD_CHECK, { baseId, tableId, fieldId }));
