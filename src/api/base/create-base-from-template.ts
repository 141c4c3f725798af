import { z } from 'zod';

import { timeZoneStringSchema } from '@/core/formatting/time-zone';

import { apiClient } from '../api-client';
import { CREATE_SOURCE_HEADER, CREATE_SOURCE_TEMPLATE } from '../headers';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { createBaseVoSchema } from './create-base';

export const CREATE_BASE_FROM_TEMPLATE = '/base/create-from-template';

export const createBaseFromTemplateRoSchema = z.object({
  spaceId: z.string(),
  templateId: z.string(),
  withRecords: z.boolean().optional(),
  baseId: z.string().optional().meta({ description: 'An existing project to apply the template to' }),
  timeZone: timeZoneStringSchema.optional().meta({ description: 'The time zone that dates are adapted to' }),
});
export type ICreateBaseFromTemplateRo = z.infer<typeof createBaseFromTemplateRoSchema>;

export const createBaseFromTemplateVoSchema = createBaseVoSchema.extend({ defaultUrl: z.string().optional() });
export type ICreateBaseFromTemplateVo = z.infer<typeof createBaseFromTemplateVoSchema>;

export const CreateBaseFromTemplateRoute = registerRoute({
  method: 'post',
  path: CREATE_BASE_FROM_TEMPLATE,
  title: 'Create or update project from template',
  summary: 'Create a project from template or apply a template to a project',
  description: 'Create a project from a template, or apply the template to an existing project.',
  request: { body: jsonBody(createBaseFromTemplateRoSchema) },
  responses: { 201: jsonResponse('The project', createBaseFromTemplateVoSchema) },
  tags: ['base'],
});

export const createBaseFromTemplate = async (body: ICreateBaseFromTemplateRo) =>
  apiClient.post<ICreateBaseFromTemplateVo>(CREATE_BASE_FROM_TEMPLATE, body, {
    headers: { [CREATE_SOURCE_HEADER]: CREATE_SOURCE_TEMPLATE },
  });
