import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, registerRoute } from '../route';
import { mailTransportConfigSchema } from './mail-transport';

export const TEST_MAIL_TRANSPORT_CONFIG = '/mail-sender/test-transport-config';

export const testMailTransportConfigRoSchema = z.object({
  to: z.email(),
  message: z.string().optional(),
  transportConfig: mailTransportConfigSchema,
});
export type ITestMailTransportConfigRo = z.infer<typeof testMailTransportConfigRoSchema>;

export const TestMailTransportConfigRoute = registerRoute({
  method: 'post',
  path: TEST_MAIL_TRANSPORT_CONFIG,
  description: 'Test mail transporter',
  request: { body: jsonBody(testMailTransportConfigRoSchema) },
  responses: { 200: { description: 'Test mail transporter successfully.' } },
  tags: ['mail'],
});

export const testMailTransportConfig = async (body: ITestMailTransportConfigRo) =>
  apiClient.post<void>(TEST_MAIL_TRANSPORT_CONFIG, body);
