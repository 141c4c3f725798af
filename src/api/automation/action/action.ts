import { z } from 'zod';

import { aiGenerateActionSchema } from './kind/ai-generate';
import { createRecordActionSchema } from './kind/create-record';
import { getRecordsActionSchema } from './kind/get-records';
import { httpRequestActionSchema } from './kind/http-request';
import { scriptActionSchema } from './kind/script';
import { sendEmailActionSchema } from './kind/send-email';
import { updateRecordActionSchema } from './kind/update-record';

/** Every kind of action. */
export const workflowActionVoSchema = z.discriminatedUnion('type', [
  createRecordActionSchema,
  updateRecordActionSchema,
  sendEmailActionSchema,
  getRecordsActionSchema,
  httpRequestActionSchema,
  aiGenerateActionSchema,
  scriptActionSchema,
]);
export type IWorkflowActionVo = z.infer<typeof workflowActionVoSchema>;
