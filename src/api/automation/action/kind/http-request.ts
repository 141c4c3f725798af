import { z } from 'zod';

import { nullAsAbsent } from '@/core/fields/null-as-absent';

import { mixTextInputSchema } from '../../resolvable-input';
import { actionBaseSchema } from '../action-base';
import { WorkflowActionType } from '../action-type';
import { resolvedTextSchema } from './resolved-text';
import { arrayKeySchema, loopKeySchema } from './shared-config';

export enum HttpMethod {
  Get = 'get',
  Post = 'post',
  Head = 'head',
  Patch = 'patch',
  Put = 'put',
  Delete = 'delete',
}

export enum ContentType {
  FormData = 'multipart/form-data',
  XWwwFormUrlencoded = 'application/x-www-form-urlencoded',
  RawText = 'text/plain',
  JSON = 'application/json',
}

const pairsSchema = z.array(z.object({ key: mixTextInputSchema, value: mixTextInputSchema }));

export const httpRequestActionConfigSchema = z.object({
  url: mixTextInputSchema,
  method: z.enum(HttpMethod),
  loopKey: loopKeySchema,
  arrayKey: arrayKeySchema,
  body: z.union([mixTextInputSchema, pairsSchema]).optional(),
  contentType: z.enum(ContentType).optional(),
  headers: pairsSchema.optional(),
});

/** Leaves out headers whose name or value turned out to be empty. */
const resolvedHeadersSchema = z
  .array(z.object({ key: resolvedTextSchema.nullish(), value: resolvedTextSchema.nullish() }))
  .transform((headers) => headers.flatMap(({ key, value }) => (key && value != null ? [{ key, value }] : [])));

export const httpRequestActionParsedConfigSchema = z.object({
  url: resolvedTextSchema,
  method: resolvedTextSchema,
  body: nullAsAbsent(resolvedTextSchema),
  contentType: z.string().optional(),
  headers: resolvedHeadersSchema.optional(),
});

export const httpRequestActionSchema = actionBaseSchema.extend({
  type: z.literal(WorkflowActionType.HttpRequest),
  config: httpRequestActionConfigSchema,
});
