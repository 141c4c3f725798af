import { z } from 'zod';

import { assertNever } from '@/core/assert-never';

import { workflowActionVoSchema } from './action/action';
import type { WorkflowActionType } from './action/action-type';
import { workflowLogicVoSchema } from './logic/logic';
import type { WorkflowLogicType } from './logic/logic-base';
import { WorkflowCategory } from './node';
import { boundConnectorEventTriggerConfigSchema } from './trigger/kind/connector-event';
import { workflowTriggerVoSchema } from './trigger/trigger';
import { WorkflowTriggerType } from './trigger/trigger-type';

interface INodeKind<Type> {
  shape: { type: { value: Type }; config: z.ZodType };
}

/** Gives a function that finds the configuration schema for a type of node. */
function lookupOf<Type extends string>(kinds: readonly INodeKind<Type>[]) {
  const schemas = new Map(kinds.map(({ shape }) => [shape.type.value, shape.config]));
  return (type: Type): z.ZodType => schemas.get(type) ?? assertNever(type as never);
}

export const getActionSchema = lookupOf<WorkflowActionType>(workflowActionVoSchema.options);

export const getLogicSchema = lookupOf<WorkflowLogicType>(workflowLogicVoSchema.options);

const getStoredTriggerSchema = lookupOf<WorkflowTriggerType>(workflowTriggerVoSchema.options);

export const getTriggerSchema = (type: WorkflowTriggerType): z.ZodType =>
  type === WorkflowTriggerType.ConnectorEvent ? boundConnectorEventTriggerConfigSchema : getStoredTriggerSchema(type);

export function getNodeConfigSchema(category: WorkflowCategory, type: string): z.ZodType {
  switch (category) {
    case WorkflowCategory.Action:
      return getActionSchema(type as WorkflowActionType);
    case WorkflowCategory.Logic:
      return getLogicSchema(type as WorkflowLogicType);
    case WorkflowCategory.Trigger:
      return getTriggerSchema(type as WorkflowTriggerType);
    case WorkflowCategory.Control:
      return z.any();
    default:
      return assertNever(category);
  }
}
