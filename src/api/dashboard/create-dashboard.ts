import { z } from 'zod';

export const createDashboardRoSchema = z.object({ name: z.string() });
