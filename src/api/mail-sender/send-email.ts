import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { mailTransportConfigSchema } from './mail-transport';
import { MailBodyType } from './mail-type';

export const SEND_EMAIL = '/mail-sender/{baseId}/send';

const MAX_RECIPIENTS = 50;

const addressesSchema = z.union([z.email(), z.array(z.email())]);
type IAddresses = z.infer<typeof addressesSchema>;

export function toEmailArray(addresses?: IAddresses | null): string[] | undefined {
  if (Array.isArray(addresses)) return addresses;
  return addresses ? [addresses] : undefined;
}

const countRecipients = (...fields: (IAddresses | undefined)[]) =>
  fields.flatMap((addresses) => toEmailArray(addresses) ?? []).length;

export const sendEmailRoSchema = z
  .object({
    to: addressesSchema.optional(),
    subject: z.string(),
    body: z.string(),
    cc: addressesSchema.optional(),
    bcc: addressesSchema.optional(),
    replyTo: z.email().optional(),
    smtp: mailTransportConfigSchema
      .optional()
      .meta({ description: "The server to send through; the instance's own when left out" }),
    unsubscribe: z.boolean().optional().meta({
      description:
        'With `smtp`: add an unsubscribe link and List-Unsubscribe headers and skip unsubscribed recipients, for marketing email. Emails sent through the default server always do.',
    }),
    bodyType: z.enum(MailBodyType).default(MailBodyType.Markdown),
  })
  .refine(({ to, bcc }) => countRecipients(to, bcc) > 0, {
    message: 'Either "to" or "bcc" must be provided',
    path: ['to'],
  })
  .refine(({ to, cc, bcc }) => countRecipients(to, cc, bcc) <= MAX_RECIPIENTS, {
    message: `A maximum of ${MAX_RECIPIENTS} recipients (to + cc + bcc) is allowed per request`,
  })
  .meta({ example: { to: 'user@example.com', subject: 'Hello', body: 'How are you?' } });
export type ISendEmailRo = z.input<typeof sendEmailRoSchema>;

export const sendEmailVoSchema = z.object({ success: z.boolean(), message: z.string() });
export type ISendEmailVo = z.infer<typeof sendEmailVoSchema>;

export const SendEmailRoute = registerRoute({
  method: 'post',
  path: SEND_EMAIL,
  description: 'Send an email',
  request: { params: z.object({ baseId: z.string() }), body: jsonBody(sendEmailRoSchema) },
  responses: { 200: jsonResponse('Email sent successfully.', sendEmailVoSchema) },
  tags: ['mail'],
});

export const sendEmail = async (baseId: string, body: ISendEmailRo) =>
  apiClient.post<ISendEmailVo>(urlBuilder(SEND_EMAIL, { baseId }), body);
