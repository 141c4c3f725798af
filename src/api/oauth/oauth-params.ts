import { z } from 'zod';

export const oauthClientParamsSchema = z.object({ clientId: z.string() });
