import { z } from 'zod';

import { organizationParamsSchema } from '../organization-params';

export const organizationUserParamsSchema = organizationParamsSchema.extend({ userId: z.string() });
