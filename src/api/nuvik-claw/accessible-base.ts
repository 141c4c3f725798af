import { z } from 'zod';

import { roleSchema } from '@/core/access/role';

/** A base that a bot can work in, and what it may do there. */
export const accessibleBaseVoSchema = z.object({ id: z.string(), name: z.string(), role: roleSchema });

export const getNuvikClawBotBasesVoSchema = z.array(accessibleBaseVoSchema);
export type IGetNuvikClawBotBasesVo = z.infer<typeof getNuvikClawBotBasesVoSchema>;

export const nuvikClawBaseRoleSchema = z.object({ baseId: z.string().min(1), role: roleSchema });
