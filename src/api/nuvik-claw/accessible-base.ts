import { z } from 'zod';

import { roleSchema } from '@/core/access/role';

/** A base in which a bot can work, with the bot's role there. */
export const accessibleBaseVoSchema = z.object({ id: z.string(), name: z.string(), role: roleSchema });

export const getNuvikClawBotBasesVoSchema = z.array(accessibleBaseVoSchema);
export type IGetNuvikClawBotBasesVo = z.infer<typeof getNuvikClawBotBasesVoSchema>;

export const nuvikClawBaseRoleSchema = z.object({ baseId: z.string().min(1), role: roleSchema });
