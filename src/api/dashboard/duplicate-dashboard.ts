import { z } from 'zod';

export const duplicateDashboardRoSchema = z.object({ name: z.string().optional() });
