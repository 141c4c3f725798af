import { z } from 'zod';

export const creditMonthSchema = z.string().regex(/^\d{4}-\d{2}$/, 'format should be YYYY-MM');
