import { z } from 'zod';

import { buttonClickTriggerSchema } from './kind/button-click';
import { connectorEventTriggerSchema } from './kind/connector-event';
import { emailReceivedTriggerSchema } from './kind/email-received';
import { formSubmittedTriggerSchema } from './kind/form-submitted';
import { recordCreatedTriggerSchema } from './kind/record-created';
import { recordCreatedOrUpdatedTriggerSchema } from './kind/record-created-or-updated';
import { recordMatchesConditionsTriggerSchema } from './kind/record-matches-conditions';
import { recordUpdatedTriggerSchema } from './kind/record-updated';
import { scheduledTimeTriggerSchema } from './kind/scheduled-time';
import { webhookTriggerSchema } from './kind/webhook';

/** Every kind of trigger. */
export const workflowTriggerVoSchema = z
  .discriminatedUnion('type', [
    recordCreatedTriggerSchema,
    recordUpdatedTriggerSchema,
    recordCreatedOrUpdatedTriggerSchema,
    recordMatchesConditionsTriggerSchema,
    buttonClickTriggerSchema,
    formSubmittedTriggerSchema,
    scheduledTimeTriggerSchema,
    webhookTriggerSchema,
    emailReceivedTriggerSchema,
    connectorEventTriggerSchema,
  ])
  .meta({ type: 'object' });
export type IWorkflowTriggerVo = z.infer<typeof workflowTriggerVoSchema>;
