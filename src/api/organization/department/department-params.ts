import { z } from 'zod';

import { organizationParamsSchema } from '../organization-params';

export const departmentParamsSchema = organizationParamsSchema.extend({ departmentId: z.string() });
