import { z } from 'zod';

import { spaceParamsSchema } from '../../space/space-params';

export const spaceAuthenticationParamsSchema = spaceParamsSchema.extend({ id: z.string() });
