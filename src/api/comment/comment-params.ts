import { z } from 'zod';

import { recordParamsSchema } from '../record/record-params';

export const commentParamsSchema = recordParamsSchema.extend({ commentId: z.string() });
