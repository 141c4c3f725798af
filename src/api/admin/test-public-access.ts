import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';

export const TEST_PUBLIC_ACCESS = '/admin/setting/test-public-access';

export const testPublicAccessVoSchema = z.object({
  success: z.boolean(),
  publicOrigin: z.string().optional(),
  error: z.string().optional(),
  storageCheck: z
    .object({ success: z.boolean(), storageUrl: z.string().optional(), error: z.string().optional() })
    .optional()
    .meta({ description: 'Whether the stored files can be reached' }),
});
export type ITestPublicAccessVo = z.infer<typeof testPublicAccessVoSchema>;

export const TestPublicAccessRoute = registerRoute({
  method: 'get',
  path: TEST_PUBLIC_ACCESS,
  description: 'Test if this Orvane instance is publicly accessible from the internet',
  responses: { 200: jsonResponse('Public access test result', testPublicAccessVoSchema) },
  tags: ['admin', 'setting'],
});

export const testPublicAccess = async () => (await apiClient.get<ITestPublicAccessVo>(TEST_PUBLIC_ACCESS)).data;
