import { z } from 'zod';

import { formulaFieldMetaSchema } from './formula-options';
import { linkFieldMetaSchema } from './link-options';

const withoutDefault = (flag: z.ZodDefault<z.ZodBoolean>) => flag.unwrap().meta({ description: flag.description });

const hasOrderColumn = withoutDefault(linkFieldMetaSchema.shape.hasOrderColumn);
const persistedAsGeneratedColumn = withoutDefault(formulaFieldMetaSchema.shape.persistedAsGeneratedColumn).optional();

/**
 * The metadata as the server sent them. A link's are known by their flag, which the other form would drop. The other
 * form fills in no flag: a last-modified time takes an absent one for something else than a false one.
 */
export const unionFieldMetaVoSchema = z
  .union([
    linkFieldMetaSchema.extend({ hasOrderColumn }),
    formulaFieldMetaSchema.extend({ persistedAsGeneratedColumn }),
  ])
  .optional();
export type IFieldMetaVo = z.infer<typeof unionFieldMetaVoSchema>;
