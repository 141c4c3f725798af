import { z } from 'zod';

export const EFFORT_LEVEL_VALUES = ['low', 'medium', 'high', 'xhigh'] as const;
export const effortLevelSchema = z.enum(EFFORT_LEVEL_VALUES);
export type EffortLevel = z.infer<typeof effortLevelSchema>;

/** The level at which the model thinks when the user has chosen none. */
export const DEFAULT_EFFORT_LEVEL: EffortLevel = 'medium';
