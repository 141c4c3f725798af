import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, registerRoute } from '../route';
import { publishInfoSchema } from '../template/template';
import { templateCoverRoSchema } from '../template/template-cover';
import { urlBuilder } from '../url';
import { baseParamsSchema } from './base-params';

export const PUBLISH_BASE = '/base/{baseId}/publish';

export const publishBaseRoSchema = publishInfoSchema.omit({ defaultUrl: true }).extend({
  title: z.string(),
  description: z.string(),
  cover: templateCoverRoSchema.nullish(),
});
export type IPublishBaseRo = z.infer<typeof publishBaseRoSchema>;

export const publishBaseVoSchema = z.object({ baseId: z.string(), defaultUrl: z.string(), permalink: z.string() });
export type IPublishBaseVo = z.infer<typeof publishBaseVoSchema>;

export const PublishBaseRoute = registerRoute({
  method: 'post',
  path: PUBLISH_BASE,
  title: 'Publish or unpublish project',
  summary: 'publish or unpublish a project',
  description: 'Change whether a project is published for sharing.',
  request: { params: baseParamsSchema, body: jsonBody(publishBaseRoSchema) },
  responses: { 200: { description: 'publish project successfully' } },
  tags: ['base'],
});

export const publishBase = async (baseId: string, body: IPublishBaseRo) =>
  apiClient.post<IPublishBaseVo>(urlBuilder(PUBLISH_BASE, { baseId }), body);
