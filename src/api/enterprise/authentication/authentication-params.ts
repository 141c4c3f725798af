import { z } from 'zod';

import { organizationParamsSchema } from '../../organization/organization-params';

export const authenticationParamsSchema = organizationParamsSchema.extend({ id: z.string() });
