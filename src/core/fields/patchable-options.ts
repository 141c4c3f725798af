import { z } from 'zod';

import { requestOptions } from './options-by-type';

type Shape = (typeof requestOptions)[keyof typeof requestOptions]['shape'];
type NameIn<One> = One extends unknown ? keyof One : never;
type FormIn<One, Name extends PropertyKey> = One extends Record<Name, infer Form> ? Form : never;
type PatchableShape = { [Name in NameIn<Shape>]: z.ZodOptional<z.ZodType<z.output<FormIn<Shape, Name>>>> };

/**
 * Every option that some type of field has. Where several types have it, the value may have the form of any of them,
 * and the first form that fits gives the result.
 */
const buildPatchableFieldOptionsShape = () => {
  const shapes: Record<string, z.ZodType>[] = Object.values(requestOptions).map(({ shape }) => shape);
  const names = new Set(shapes.flatMap((shape) => Object.keys(shape)));
  const patchable: Record<string, z.ZodType> = {};
  for (const name of names) {
    const forms = new Set(shapes.flatMap((shape) => shape[name] ?? []));
    // Each form is made optional by itself. Otherwise an option that is left out would get the default value of some
    // form.
    patchable[name] = z.union([...forms].map((form) => form.optional()));
  }
  return patchable as PatchableShape;
};

/** Changes to the options of a field whose type the request does not tell. */
export const updateFieldOptionsRoSchema = z.strictObject({
  ...buildPatchableFieldOptionsShape(),
  trackedFieldIds: requestOptions.lastModifiedTime.shape.trackedFieldIds,
});
export type IUpdateFieldOptionsRo = z.infer<typeof updateFieldOptionsRoSchema>;
