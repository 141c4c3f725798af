import { z } from 'zod';

/** Further properties are kept, since nodes, edges and combos also have a style and a size. */

export const graphNodeSchema = z.looseObject({
  id: z.string(),
  label: z.string().optional(),
  comboId: z.string().optional().meta({ description: 'The combo that the node belongs to' }),
});

export const graphEdgeSchema = z.looseObject({
  source: z.string().meta({ description: 'The node where the edge starts' }),
  target: z.string().meta({ description: 'The node where the edge ends' }),
  label: z.string().optional(),
});

export const graphComboSchema = z.looseObject({ id: z.string(), label: z.string() });

export const graphVoSchema = z
  .object({
    nodes: z.array(graphNodeSchema),
    edges: z.array(graphEdgeSchema),
    combos: z.array(graphComboSchema),
  })
  .optional();
export type IGraphVo = z.infer<typeof graphVoSchema>;
