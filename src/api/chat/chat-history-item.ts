import { z } from 'zod';

import { chatActivityStateSchema } from './chat-activity-state';
import { modelTierIdSchema } from '../admin/model-tier';
import { effortLevelSchema } from '../ai/effort-level';
import { RoutineRunStatus } from '../routine/routine-run-status';

/** The run of a routine in which a chat was written. */
export const chatRoutineRefSchema = z.object({
  routineId: z.string(),
  runId: z.string(),
  status: z.enum(RoutineRunStatus),
  plannedAt: z.string().nullish(),
});
export type IChatRoutineRef = z.infer<typeof chatRoutineRefSchema>;

/** A chat as lists have it. */
export const chatHistoryItemSchema = z.object({
  id: z.string(),
  name: z.string(),
  description: z.string().optional(),
  type: z.string().optional(),
  resourceId: z.string().optional().meta({ description: 'The resource that the chat is bound to, such as its app' }),
  createdTime: z.string(),
  createdBy: z.string(),
  canManage: z
    .boolean()
    .optional()
    .meta({ description: 'The caller may rename, clear, archive and delete the chat; true when left out' }),
  lastModifiedTime: z.string().optional(),
  selectedModel: z.string().optional(),
  selectedModelTier: modelTierIdSchema.optional(),
  selectedEffort: effortLevelSchema.optional(),
  pinned: z.boolean().optional(),
  state: chatActivityStateSchema.optional(),
  unread: z.boolean().optional().meta({ description: 'The caller has not read the newest settled reply' }),
  order: z.number().optional().meta({ description: "The chat's place in the order that its owner made by hand" }),
  routine: chatRoutineRefSchema.optional(),
});
export type ChatHistoryItem = z.infer<typeof chatHistoryItemSchema>;
