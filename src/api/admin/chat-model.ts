import { z } from 'zod';

import { modelKeySchema } from '../model-key';
import { chatModelAbilitySchema } from './model-ability';
import { modelTierIdSchema } from './model-tier';

/** The models that serve chat, by tier. */
export const chatModelSchema = z.object({
  xl: modelKeySchema.optional(),
  lg: modelKeySchema.optional().meta({ description: 'Also serves "md" and "sm" when they have no model' }),
  md: modelKeySchema.optional(),
  sm: modelKeySchema.optional(),
  ability: chatModelAbilitySchema.optional(),
  hiddenTiers: z
    .array(modelTierIdSchema)
    .optional()
    .meta({ description: 'Tiers that users are not offered; the default tier is offered all the same' }),
  defaultTier: modelTierIdSchema.optional(),
});
