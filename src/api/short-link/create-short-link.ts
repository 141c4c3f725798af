import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';

export const CREATE_SHORT_LINK = '/short-link';

export enum ShortLinkType {
  ViewShare = 'view-share',
  BaseShare = 'base-share',
  Template = 'template',
  Artifact = 'artifact',
}

export const createShortLinkRoSchema = z.object({
  type: z.enum(ShortLinkType).meta({ description: 'The type of resource the short link points to' }),
  resourceId: z.string().min(1).max(50).meta({ description: 'The id of the share, the template or the artifact' }),
});
export type ICreateShortLinkRo = z.infer<typeof createShortLinkRoSchema>;

export const shortLinkVoSchema = z.object({
  code: z.string().meta({ description: 'The short link code, accessible at /s/{code}' }),
  path: z.string().meta({ description: 'The in-app path the short link currently redirects to' }),
});
export type IShortLinkVo = z.infer<typeof shortLinkVoSchema>;

export const CreateShortLinkRoute = registerRoute({
  method: 'post',
  path: CREATE_SHORT_LINK,
  summary: 'Create a short link',
  description: 'Create (or reuse) the short link of a resource',
  request: { body: jsonBody(createShortLinkRoSchema) },
  responses: { 201: jsonResponse('Successfully created short link.', shortLinkVoSchema) },
  tags: ['short-link'],
});

export const createShortLink = async (body: ICreateShortLinkRo) =>
  apiClient.post<IShortLinkVo>(CREATE_SHORT_LINK, body);
