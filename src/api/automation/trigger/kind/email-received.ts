import { z } from 'zod';

import { secretBindingSchema } from '../../secret-binding';
import { WorkflowTriggerType } from '../trigger-type';
import { triggerBaseSchema } from './trigger-base';

export enum EmailConnectionType {
  Imap = 'imap',
}

export enum EmailBodyFormat {
  Text = 'text',
  Html = 'html',
}

export const DEFAULT_EMAIL_POLL_INTERVAL_MINUTES = 10;

const imapConnectionSchema = z.object({
  pollIntervalMinutes: z.number().int().min(1).max(60).default(DEFAULT_EMAIL_POLL_INTERVAL_MINUTES),
  connectionType: z.literal(EmailConnectionType.Imap),
  host: z.string().min(1),
  port: z.number().int().default(993),
  secure: z.boolean().default(true),
  user: z.string().min(1),
  // New configurations name a secret here. Older ones may hold the password itself.
  password: z.union([secretBindingSchema, z.string().min(1)]),
  mailbox: z.string().default('INBOX'),
});

export const emailReceivedTriggerConfigSchema = z.discriminatedUnion('connectionType', [imapConnectionSchema]);

export const emailReceivedTriggerSchema = triggerBaseSchema.extend({
  type: z
    .literal(WorkflowTriggerType.EmailReceived)
    .meta({ description: 'This trigger will activate when a new email is received.' }),
  config: emailReceivedTriggerConfigSchema,
});
