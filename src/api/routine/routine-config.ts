import { z } from 'zod';

import { routineTriggerSchema } from './routine-trigger';
import { effortLevelSchema } from '../ai/effort-level';

export enum RoutineChatMode {
  New = 'new',
  Continue = 'continue',
}

export const routineConfigSchema = z.object({
  prompt: z.string().min(1),
  model: z.string().optional(),
  effort: effortLevelSchema.optional(),
  trigger: routineTriggerSchema,
  chatMode: z.enum(RoutineChatMode).optional().meta({
    description:
      "Where each run's conversation goes: 'new' (default) opens a fresh chat per run; 'continue' sends the run into the previous run's chat, so the agent sees what it did last time.",
  }),
});
export type IRoutineConfig = z.input<typeof routineConfigSchema>;
