import { DEFAULT_EFFORT_LEVEL, EFFORT_LEVEL_VALUES, type EffortLevel } from '@/api/ai/effort-level';

export const EFFORT_LEVELS = EFFORT_LEVEL_VALUES;

export const findEffort = (value?: string): EffortLevel | undefined => EFFORT_LEVELS.find((level) => level === value);

/** The level to show: the chosen one, else the server's default. */
export const shownEffort = (chosen?: string, serverDefault?: string): EffortLevel =>
  findEffort(chosen ?? serverDefault) ?? DEFAULT_EFFORT_LEVEL;
