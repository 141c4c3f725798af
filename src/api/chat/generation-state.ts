import { z } from 'zod';

export const chatGenerationDurableStateSchema = z.enum([
  'none',
  'pending',
  'running',
  'recovering',
  'interrupted',
  'recoverable',
  'succeeded',
  'failed',
  'completed',
  'stale',
]);
export type IChatGenerationDurableState = z.infer<typeof chatGenerationDurableStateSchema>;

/** The states of a reply that is not over yet. */
export const ACTIVE_GENERATION_STATES = ['pending', 'running', 'recovering', 'recoverable', 'interrupted'] as const;

export const isActiveGenerationState = (value: unknown): value is (typeof ACTIVE_GENERATION_STATES)[number] =>
  (ACTIVE_GENERATION_STATES as readonly unknown[]).includes(value);

/** Whether the client reads the stream of the reply, and whether it could. */
export const chatGenerationTransportStateSchema = z.enum([
  'none',
  'attached',
  'attachable',
  'completed',
  'failed',
  'invalid',
]);
export type IChatGenerationTransportState = z.infer<typeof chatGenerationTransportStateSchema>;

export const chatGenerationRecommendedActionSchema = z.enum([
  'keep_stream',
  'resume_stream',
  'refresh_messages',
  'show_failed',
  'none',
]);
export type IChatGenerationRecommendedAction = z.infer<typeof chatGenerationRecommendedActionSchema>;
