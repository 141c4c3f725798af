import { z } from 'zod';

import { operators } from '@/core/filter/operators';
import { limitGroups } from '@/core/utils/limit-groups';

import { factNodeSchema } from '../../resolvable-input';
import { logicBaseSchema, WorkflowLogicType } from '../logic-base';

/** Compares the result of an earlier node with a value, or with the result of another node. */
export const conditionPropertiesSchema = factNodeSchema.omit({ resolvable: true, type: true }).extend({
  operator: operators,
  value: z.union([factNodeSchema, z.any()]).optional(),
});

const groupSchema = z
  .union([
    z.object({
      get all() {
        return z.array(conditionSchema);
      },
    }),
    z.object({
      get any() {
        return z.array(conditionSchema);
      },
    }),
    z.object({
      get not() {
        return conditionSchema;
      },
    }),
  ])
  .meta({ id: 'WorkflowCondition' });

const conditionSchema = z.union([groupSchema, conditionPropertiesSchema]);

/**
 * A group of conditions. An object should have only one of the three properties, since the others are ignored: put one
 * group into the other instead.
 */
export const topLevelConditionSchema = limitGroups(groupSchema, ({ all, any, not }) => [all, any, not].flat());

export const conditionLogicConfigSchema = z.object({
  conditions: topLevelConditionSchema.meta({ type: 'object' }),
});

export const conditionLogicSchema = logicBaseSchema.extend({
  type: z.literal(WorkflowLogicType.Condition).meta({ description: 'Condition logic' }),
  config: conditionLogicConfigSchema,
});
