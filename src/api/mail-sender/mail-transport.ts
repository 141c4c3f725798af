import { z } from 'zod';

export enum MailTransporterType {
  Default = 'default',
  Test = 'test',
  Notify = 'notify',
  Automation = 'automation',
}

export const mailAuthSchema = z.object({ user: z.string(), pass: z.string() });

/** A mail server, and the account with which mails are sent. */
export const mailTransportConfigSchema = z.object({
  senderName: z.string().optional(),
  sender: z.string().meta({ description: 'The address of the sender' }),
  host: z.string(),
  port: z.number(),
  secure: z.boolean().optional(),
  auth: mailAuthSchema,
});
export type IMailTransportConfig = z.infer<typeof mailTransportConfigSchema>;
