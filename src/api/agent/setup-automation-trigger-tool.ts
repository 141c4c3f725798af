import { z } from 'zod';

import { optionalText, toolOutput } from './tool-output';

const scheduleSchema = z.object({
  starting: z.string().meta({ description: 'An ISO 8601 date-time' }),
  ending: optionalText,
  tz: z.string().meta({ description: 'The time zone' }),
  timing: z.object({
    type: z.enum(['minutes', 'hours', 'days', 'weeks', 'months', 'OneTime']),
    interval: z.number().optional(),
    triggerTime: z.object({ hour: z.number(), minute: z.number() }).optional(),
    weekdays: z.array(z.string()).optional(),
    daysOfMonth: z.array(z.number()).optional(),
  }),
});

export const setupAutomationTriggerToolSchema = {
  input: z.object({
    workflowId: optionalText.meta({ description: 'The workflow to update; a new one is made without it' }),
    name: optionalText,
    description: optionalText,
    triggerType: z.enum([
      'recordCreated',
      'recordUpdated',
      'recordCreatedOrUpdated',
      'formSubmitted',
      'scheduledTime',
      'buttonClick',
    ]),
    tableId: optionalText.meta({ description: 'Needed for the triggers of records, forms and buttons' }),
    viewId: optionalText.meta({ description: 'For the triggers of records' }),
    formId: optionalText.meta({ description: 'Needed for "formSubmitted"' }),
    watchFieldIds: z
      .array(z.string())
      .optional()
      .meta({ description: 'The fields whose change fires "recordUpdated"' }),
    fieldId: optionalText.meta({ description: 'The button field of "buttonClick"' }),
    scheduleConfig: scheduleSchema.optional().meta({ description: 'For "scheduledTime"' }),
    createScriptAction: z.boolean().optional().meta({ description: 'Add an empty script action after the trigger' }),
  }),
  output: toolOutput({
    workflowId: z.string(),
    triggerId: z.string(),
    actionId: optionalText.meta({ description: 'The script action, if one was asked for' }),
    isNewWorkflow: z.boolean(),
    inputSchema: z.record(z.string(), z.string()).meta({ description: 'The variables that a script can read' }),
    scriptUsage: z.string().meta({ description: "Sample code that reads the trigger's data" }),
    message: optionalText,
    error: optionalText,
  }),
};
