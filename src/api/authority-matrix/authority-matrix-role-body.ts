import { z } from 'zod';

import { authorityMatrixNodeItemSchema, authorityMatrixTableItemSchema } from './authority-matrix';

export const updateAuthorityMatrixRoleTableSchema = authorityMatrixTableItemSchema
  .omit({ createdTime: true, enabledTime: true })
  .extend({ enabled: z.boolean().optional() });

export const updateAuthorityMatrixRoleNodeSchema = authorityMatrixNodeItemSchema
  .pick({ nodeType: true, nodeId: true })
  .extend({ enabled: z.boolean().optional() });
