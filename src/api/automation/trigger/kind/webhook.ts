import { z } from 'zod';

import { WorkflowTriggerType } from '../trigger-type';
import { triggerBaseSchema } from './trigger-base';

export enum AuthorizationType {
  None = 'none',
  Bearer = 'bearer',
}

export enum WebhookResponseContentType {
  Json = 'application/json',
  Text = 'text/plain',
}

export enum WebhookResponseMode {
  Default = 'default',
  Custom = 'custom',
}

/** Some services verify a webhook by sending a text that has to be sent back. This answer does so. */
export const WEBHOOK_CHALLENGE_ECHO_BODY = '{"challenge":"{{body.challenge}}"}';

const authorizationSchema = z.discriminatedUnion('type', [
  z.object({ type: z.literal(AuthorizationType.None) }),
  z.object({ type: z.literal(AuthorizationType.Bearer), secret: z.string(), token: z.string() }),
]);

export const webhookCustomResponseSchema = z.object({
  mode: z.literal(WebhookResponseMode.Custom),
  statusCode: z
    .number()
    .int()
    .min(200)
    .max(299)
    .optional()
    .meta({ description: 'HTTP status code of the synchronous response, defaults to 200.' }),
  contentType: z
    .enum(WebhookResponseContentType)
    .optional()
    .meta({ description: 'Content-Type of the synchronous response, defaults to application/json.' }),
  body: z.string().optional().meta({
    description: 'Response body template. Use {{body.<path>}} to insert values from the incoming request.',
  }),
});

export const webhookResponseSchema = z.discriminatedUnion('mode', [
  z.object({ mode: z.literal(WebhookResponseMode.Default) }),
  webhookCustomResponseSchema,
]);

export const webhookTriggerConfigSchema = z.object({
  authorization: authorizationSchema.optional(),
  response: webhookResponseSchema.optional().meta({
    description:
      'Synchronous response returned to the caller. Omitted or in default mode, the endpoint keeps returning the default acknowledgement.',
  }),
});

export const webhookTriggerSchema = triggerBaseSchema.extend({
  type: z
    .literal(WorkflowTriggerType.Webhook)
    .meta({ description: 'This trigger will activate when a webhook request is received.' }),
  config: webhookTriggerConfigSchema,
  webhookUrl: z.string().optional().meta({
    description: 'Public endpoint external services POST to; filled in on responses, never stored.',
  }),
});
