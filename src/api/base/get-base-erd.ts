import { z } from 'zod';

import { fieldVoSchema } from '@/core/fields/field-record';
import { FieldType } from '@/core/fields/field-type';
import { Relationship } from '@/core/fields/relationship';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { baseParamsSchema } from './base-params';

export const BASE_ERD = '/base/{baseId}/erd';

export const baseErdTableNodeSchema = z.looseObject({
  id: z.string(),
  name: z.string(),
  icon: z.string().optional(),
  crossBaseId: z.string().optional().meta({ description: 'The project of a table that another project holds' }),
  crossBaseName: z.string().optional(),
  fields: z.array(
    fieldVoSchema.pick({
      id: true,
      name: true,
      type: true,
      isLookup: true,
      isConditionalLookup: true,
      isPrimary: true,
    }),
  ),
});
export type IBaseErdTableNode = z.infer<typeof baseErdTableNodeSchema>;

const edgeEndSchema = z.object({
  tableId: z.string(),
  tableName: z.string(),
  fieldId: z.string(),
  fieldName: z.string(),
});

/** A line in the diagram, from a field to another one to which it refers. */
export const baseErdEdgeSchema = z.object({
  source: edgeEndSchema,
  target: edgeEndSchema,
  relationship: z.enum(Relationship).optional(),
  isOneWay: z.boolean().optional(),
  type: z.union([z.enum(FieldType), z.literal('lookup')]),
});
export type IBaseErdEdge = z.infer<typeof baseErdEdgeSchema>;

export const baseErdVoSchema = z.object({
  baseId: z.string(),
  nodes: z.array(baseErdTableNodeSchema),
  edges: z.array(baseErdEdgeSchema),
});
export type IBaseErdVo = z.infer<typeof baseErdVoSchema>;

export const getBaseErdRoute = registerRoute({
  method: 'get',
  path: BASE_ERD,
  title: 'Get project ERD',
  description: 'Retrieve the tables of a project and the references between their fields.',
  request: { params: baseParamsSchema },
  responses: { 200: jsonResponse('The entity relationship diagram', baseErdVoSchema) },
  tags: ['base'],
});

export const getBaseErd = async (baseId: string) => apiClient.get<IBaseErdVo>(urlBuilder(BASE_ERD, { baseId }));
