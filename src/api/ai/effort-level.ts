import { z } from 'zod';

export const EFFORT_LEVEL_VALUES = ['low', 'medium', 'high', 'xhigh'] as const;
export const effortLevelSchema = z.enum(EFFORT_LEVEL_VALUES);
export type EffortLevel = z.infer<typeof effortLevelSchema>;

/** How hard the model thinks when the user chose nothing. */
export const DEFAULT_EFFORT_LEVEL: EffortLevel = 'medium';
