import { z } from 'zod';

import { timeZoneStringSchema } from '@/core/formatting/time-zone';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { createBaseVoSchema, type ICreateBaseVo } from './create-base';

export const DUPLICATE_BASE = '/base/duplicate';

/** The purpose of a copy. */
export enum BaseDuplicateMode {
  Normal = 'normal',
  CreateTemplate = 'createTemplate',
  ApplyTemplate = 'applyTemplate',
  CopyShareBase = 'copyShareBase',
}

export const duplicateBaseRoSchema = z.object({
  fromBaseId: z.string().meta({ description: 'The project to copy' }),
  spaceId: z.string().meta({ description: 'The space that receives the copy' }),
  withRecords: z.boolean().optional(),
  name: z.string().optional(),
  baseId: z.string().optional(),
  nodes: z.array(z.string()).optional().meta({ description: 'The nodes to copy; all when left out' }),
  shareId: z.string().optional().meta({
    description: 'The share through which the caller reaches the project; its permissions then decide',
  }),
  timeZone: timeZoneStringSchema.optional().meta({ description: 'The time zone that dates are adapted to' }),
});
export type IDuplicateBaseRo = z.infer<typeof duplicateBaseRoSchema>;

export const DuplicateBaseRoute = registerRoute({
  method: 'post',
  path: DUPLICATE_BASE,
  title: 'Duplicate project',
  description: 'Copy a project into a space.',
  request: { body: jsonBody(duplicateBaseRoSchema) },
  responses: { 201: jsonResponse('The copy', createBaseVoSchema) },
  tags: ['base'],
});

export const duplicateBase = async (body: IDuplicateBaseRo) => apiClient.post<ICreateBaseVo>(DUPLICATE_BASE, body);
