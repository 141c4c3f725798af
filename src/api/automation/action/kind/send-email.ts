import { z } from 'zod';

import { nullAsAbsent } from '@/core/fields/null-as-absent';

import { mailAuthSchema, mailTransportConfigSchema } from '../../../mail-sender/mail-transport';
import { literalNodeSchema, mixTextInputSchema } from '../../resolvable-input';
import { secretBindingSchema } from '../../secret-binding';
import { actionBaseSchema } from '../action-base';
import { WorkflowActionType } from '../action-type';
import { resolvedTextSchema } from './resolved-text';
import { loopKeySchema } from './shared-config';

const refuseNoRecipient = <Schema extends z.ZodType<{ to?: unknown; bcc?: unknown }>>(schema: Schema) =>
  schema.refine(({ to, bcc }) => Boolean(to || bcc), {
    path: ['to'],
    error: 'Either "to" or "bcc" must be provided',
  });

/**
 * The mail server of an action. Its password is stored as a secret, of which only the name stands here. Older
 * configurations may hold the password itself.
 */
export const sendEmailTransportConfigSchema = mailTransportConfigSchema.extend({
  auth: mailAuthSchema.extend({ pass: z.union([secretBindingSchema, z.string()]) }),
});

export const sendEmailActionConfigSchema = refuseNoRecipient(
  z.object({
    transportConfig: literalNodeSchema.optional().meta({
      description: 'The transporter to use for the email. If not provided, the default transporter will be used.',
    }),
    unsubscribe: literalNodeSchema.optional().meta({
      description:
        'With a custom transporter: add an unsubscribe link and List-Unsubscribe headers and skip unsubscribed recipients, for marketing email. The default transporter always does.',
    }),
    loopKey: loopKeySchema,
    to: mixTextInputSchema.optional(),
    cc: mixTextInputSchema.optional(),
    bcc: mixTextInputSchema.optional(),
    senderName: mixTextInputSchema.optional(),
    replyTo: mixTextInputSchema.optional(),
    subject: mixTextInputSchema,
    body: mixTextInputSchema.meta({
      description:
        'Utilize markdown or HTML for rich text formatting: **bold**, _italics_, # Headings, * Bullets, <br> for line breaks.',
    }),
  }),
);

const optionalTextSchema = nullAsAbsent(resolvedTextSchema);

export const sendEmailActionParsedConfigSchema = refuseNoRecipient(
  z.object({
    transportConfig: nullAsAbsent(mailTransportConfigSchema),
    unsubscribe: nullAsAbsent(z.boolean()),
    to: optionalTextSchema,
    cc: optionalTextSchema,
    bcc: optionalTextSchema,
    senderName: optionalTextSchema,
    replyTo: optionalTextSchema,
    subject: resolvedTextSchema,
    body: resolvedTextSchema,
  }),
);

export const sendEmailActionSchema = actionBaseSchema.extend({
  type: z.literal(WorkflowActionType.SendEmail),
  config: sendEmailActionConfigSchema,
});
