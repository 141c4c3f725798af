import { z } from 'zod';

import {
  authorityMatrixNodeItemSchema,
  authorityMatrixRoleDepartmentSchema,
  authorityMatrixRoleItemSchema,
  authorityMatrixRoleUserSchema,
  authorityMatrixTableItemSchema,
} from './authority-matrix';

/** A role with all that it says about tables and other resources. */
export const authorityMatrixFullRoleSchema = authorityMatrixRoleItemSchema.extend({
  tables: z.array(authorityMatrixTableItemSchema),
  nodes: z.array(authorityMatrixNodeItemSchema).optional(),
});

export const roleMembers = {
  users: z.array(authorityMatrixRoleUserSchema).optional(),
  departments: z.array(authorityMatrixRoleDepartmentSchema).optional(),
};
