import { z } from 'zod';

import { WorkflowTriggerType } from '../trigger-type';
import { triggerBaseSchema } from './trigger-base';

export const formSubmittedTriggerConfigSchema = z.object({
  tableId: z.string().meta({ description: 'select a table' }),
  formId: z.string().meta({ description: 'select a form to watch' }),
});

export const formSubmittedTriggerSchema = triggerBaseSchema.extend({
  type: z
    .literal(WorkflowTriggerType.FormSubmitted)
    .meta({ description: 'This trigger will activate when a form is submitted in a table.' }),
  config: formSubmittedTriggerConfigSchema,
});
