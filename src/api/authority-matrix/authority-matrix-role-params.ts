import { z } from 'zod';

import { baseParamsSchema } from '../base/base-params';

export const authorityMatrixRoleParamsSchema = baseParamsSchema.extend({ authorityMatrixRoleId: z.string() });
