import { z } from 'zod';

import { formulaFieldMetaSchema } from './formula-options';
import { linkFieldMetaSchema } from './link-options';

const withoutDefault = (flag: z.ZodDefault<z.ZodBoolean>) => flag.unwrap().meta({ description: flag.description });

const hasOrderColumn = withoutDefault(linkFieldMetaSchema.shape.hasOrderColumn);
const persistedAsGeneratedColumn = withoutDefault(formulaFieldMetaSchema.shape.persistedAsGeneratedColumn).optional();

/**
 * The metadata of a field, as the server sent them. Only a link has the flag `hasOrderColumn`, so its form stands
 * first: the form for formulas would drop the flag. No missing flag is filled in, since a last-modified time with
 * `persistedAsGeneratedColumn: false` tracks other fields than one without the flag.
 */
export const unionFieldMetaVoSchema = z
  .union([
    linkFieldMetaSchema.extend({ hasOrderColumn }),
    formulaFieldMetaSchema.extend({ persistedAsGeneratedColumn }),
  ])
  .optional();
export type IFieldMetaVo = z.infer<typeof unionFieldMetaVoSchema>;
