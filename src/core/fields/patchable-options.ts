import { z } from 'zod';
import { FieldType } from './field-type';
import { getOptionsSchema } from './options-by-type';

type Shape = ReturnType<typeof getOptionsSchema>['shape'];
type Name = Shape extends infer One ? keyof One : never;
type Form<Option extends Name> = Shape extends infer One ? (Option extends keyof One ? One[Option] : never) : never;

/** Each option that some type has, in the forms of all types that have it. */
const buildPatchableFieldOptionsShape = () => {
  const forms = new Map<string, Set<z.ZodType>>();
  for (const type of Object.values(FieldType)) {
    for (const [name, form] of Object.entries<z.ZodType>(getOptionsSchema(type).shape)) {
      forms.set(name, (forms.get(name) ?? new Set()).add(form));
    }
  }
  const shape = [...forms].map(([name, [...those]]) => [name, z.union(those.map((form) => form.optional()))]);
  return Object.fromEntries(shape) as { [Option in Name]: z.ZodOptional<z.ZodType<z.output<Form<Option>>>> };
};

/** Changes to the options of a field whose type the request does not tell. */
export const updateFieldOptionsRoSchema = z.strictObject(buildPatchableFieldOptionsShape());
export type IUpdateFieldOptionsRo = z.infer<typeof updateFieldOptionsRoSchema>;
