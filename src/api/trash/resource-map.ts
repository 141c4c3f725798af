import { z } from 'zod';

import { FieldType } from '@/core/fields/field-type';
import { IdPrefix } from '@/core/id';
import { ViewType } from '@/core/views/view-type';

const resource = (prefix: IdPrefix) => z.object({ id: z.string().startsWith(prefix), name: z.string() });

const anyResource = z.object({ id: z.string(), name: z.string() });

/**
 * The resources in a list by their ids. The first schema that accepts a resource gives the result, so the order
 * matters.
 */
export const resourceMapVoSchema = z.record(
  z.string(),
  z.union([
    resource(IdPrefix.Space).extend({ avatar: z.string().nullish() }),
    resource(IdPrefix.Base).extend({ spaceId: z.string() }),
    resource(IdPrefix.Table),
    resource(IdPrefix.App),
    resource(IdPrefix.Workflow),
    anyResource.extend({ type: z.enum(ViewType) }),
    anyResource.extend({
      type: z.enum(FieldType),
      isLookup: z.boolean().nullable(),
      isConditionalLookup: z.boolean().nullish(),
      options: z.array(z.string()).nullish(),
    }),
    anyResource,
  ]),
);
export type IResourceMapVo = z.infer<typeof resourceMapVoSchema>;
