import { z } from 'zod';
import { formulaFieldMetaSchema } from './formula-options';
import { linkFieldMetaSchema } from './link-options';

const { hasOrderColumn } = linkFieldMetaSchema.shape;
const { persistedAsGeneratedColumn } = formulaFieldMetaSchema.shape;

/**
 * The metadata as the server sent them. A link's are known by their flag, which the other form would drop. The other
 * form fills in no flag: a last-modified time takes an absent one for something else than a false one.
 */
export const unionFieldMetaVoSchema = z
  .union([
    linkFieldMetaSchema.extend({ hasOrderColumn: hasOrderColumn.unwrap() }),
    formulaFieldMetaSchema.extend({ persistedAsGeneratedColumn: persistedAsGeneratedColumn.unwrap().optional() }),
  ])
  .optional();
export type IFieldMetaVo = z.infer<typeof unionFieldMetaVoSchema>;
