import { z } from 'zod';

import {
  authorityMatrixNodeItemSchema,
  authorityMatrixRoleDepartmentSchema,
  authorityMatrixRoleItemSchema,
  authorityMatrixRoleUserSchema,
  authorityMatrixTableItemSchema,
} from './authority-matrix';

/** A role with its rights in all tables and for all other resources. */
export const authorityMatrixFullRoleSchema = authorityMatrixRoleItemSchema.extend({
  tables: z.array(authorityMatrixTableItemSchema),
  nodes: z.array(authorityMatrixNodeItemSchema).optional(),
});

export const roleMembers = {
  users: z.array(authorityMatrixRoleUserSchema).optional(),
  departments: z.array(authorityMatrixRoleDepartmentSchema).optional(),
};
