import { z } from 'zod';

export const baseParamsSchema = z.object({ baseId: z.string() });

export const baseInvitationParamsSchema = z.object({ baseId: z.string(), invitationId: z.string() });
