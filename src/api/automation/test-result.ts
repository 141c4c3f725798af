import { z } from 'zod';

import { workflowVariablesSchema } from './workflow-variable';

const snapshotSchema = workflowVariablesSchema
  .optional()
  .meta({ type: 'object', description: 'The variables snapshot when executed' });

/** The result of the last test of a node. */
export const testResultSchema = z.object({
  spent: z.number().optional().meta({ description: 'spent time' }),
  inputRaw: z.any().optional(),
  outputRaw: z.any().optional(),
  inputVariables: snapshotSchema,
  outputVariables: snapshotSchema,
  errorMsg: z.string().optional(),
  createdTime: z.string(),
});
export type ITestResult = z.infer<typeof testResultSchema>;
