import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { templateCoverRoSchema } from './template-cover';
import { templateKindSchema } from './template-kind';
import { templateParamsSchema } from './template-params';

export const UPDATE_TEMPLATE = '/template/{templateId}';

export const updateTemplateRoSchema = z.object({
  name: z.string().optional(),
  description: z.string().optional(),
  categoryId: z.array(z.string()).optional(),
  cover: templateCoverRoSchema.nullish(),
  isPublished: z.boolean().optional(),
  featured: z.boolean().optional(),
  isSystem: z.boolean().optional(),
  baseId: z.string().optional(),
  markdownDescription: z.string().optional(),
  kind: templateKindSchema.optional(),
});
export type IUpdateTemplateRo = z.infer<typeof updateTemplateRoSchema>;

export const UpdateTemplateRoute = registerRoute({
  method: 'patch',
  path: UPDATE_TEMPLATE,
  description: 'update a template',
  request: { params: templateParamsSchema, body: jsonBody(updateTemplateRoSchema) },
  responses: { 201: { description: 'Successfully update template.' } },
  tags: ['template'],
});

export const updateTemplate = async (templateId: string, body: IUpdateTemplateRo) =>
  apiClient.patch<void>(urlBuilder(UPDATE_TEMPLATE, { templateId }), body);
