import { z } from 'zod';

import { optionalText, toolOutput } from './tool-output';

const runSchema = z.object({
  id: z.string(),
  status: z.string(),
  createdTime: z.string(),
  errorMsg: z.unknown().optional(),
});

const configSchema = z.record(z.string(), z.unknown()).optional();

export const getAutomationsToolSchema = {
  input: z.object({}),
  output: toolOutput({
    count: z.number().optional(),
    automations: z
      .array(
        z.object({
          id: z.string(),
          name: optionalText,
          description: optionalText,
          isActive: z.boolean().optional(),
          trigger: z.object({ type: z.string(), summary: optionalText }).optional(),
          actionCount: z.number(),
          lastRun: z.object({ status: z.enum(['success', 'failed', 'never_run']), time: optionalText }).optional(),
        }),
      )
      .optional(),
    message: optionalText,
    error: optionalText,
  }),
};

export const getAutomationToolSchema = {
  input: z.object({ workflowId: z.string() }),
  output: toolOutput({
    workflow: z
      .object({
        id: z.string(),
        name: optionalText,
        description: optionalText,
        isActive: z.boolean().optional(),
        trigger: z.object({ id: z.string(), type: z.string(), config: configSchema }).optional(),
        actions: z
          .array(z.object({ id: z.string(), type: z.string(), description: optionalText, config: configSchema }))
          .optional(),
        recentRuns: z.array(runSchema).optional(),
      })
      .optional(),
    error: optionalText,
  }),
};

export const testAutomationNodeToolSchema = {
  input: z.object({
    workflowId: z.string(),
    nodeId: z.string().meta({ description: 'The trigger or the action to test' }),
    recordId: optionalText.meta({ description: 'For the triggers of records' }),
    sideEffect: z.boolean().optional().meta({ description: 'Run with side effects' }),
    withDependency: z.boolean().optional().meta({ description: 'Test the nodes that it depends on as well' }),
  }),
  output: toolOutput({
    tested: z.boolean(),
    nodeId: z.string(),
    output: z.unknown().optional(),
    error: optionalText,
    message: optionalText,
  }),
};

const methodSchema = z.enum(['activate', 'deactivate', 'discard']);

export const activateAutomationToolSchema = {
  input: z.object({ workflowId: z.string(), method: methodSchema }),
  output: toolOutput({ workflowId: z.string(), method: methodSchema, message: optionalText, error: optionalText }),
};

export const getAutomationRunsToolSchema = {
  input: z.object({
    workflowId: z.string(),
    skip: z.number().optional(),
    take: z.number().optional().meta({ description: '10 when left out' }),
  }),
  output: toolOutput({
    workflowId: z.string(),
    total: z.number().optional(),
    runs: z.array(runSchema).optional(),
    message: optionalText,
    error: optionalText,
  }),
};

export const generateScriptActionToolSchema = {
  input: z.object({ workflowId: z.string(), actionId: z.string(), requirements: z.string() }),
  output: toolOutput({ script: optionalText, message: optionalText }),
};

export const getScriptInputToolSchema = {
  input: z.object({ workflowId: z.string(), actionId: z.string() }),
  output: toolOutput({ inputSchema: z.unknown().optional(), message: optionalText }),
};
