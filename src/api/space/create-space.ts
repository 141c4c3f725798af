import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { dataDbInternalSchemaSchema, dataDbModeSchema, dataDbTargetModeSchema } from './data-db-binding';

export const CREATE_SPACE = '/space';
export const SPACE_NAME_MAX_LENGTH = 100;

export const createSpaceRoSchema = z.object({
  name: z.string().min(1).max(SPACE_NAME_MAX_LENGTH).optional(),
  dataDb: z
    .object({
      mode: dataDbModeSchema,
      url: z.string().min(1).optional().meta({ description: 'The connection URL of a PostgreSQL database' }),
      targetMode: dataDbTargetModeSchema.default('initialize-empty'),
      internalSchema: dataDbInternalSchemaSchema,
      preflightToken: z.string().optional().meta({ description: 'Names an earlier validation of the database' }),
    })
    .optional()
    .meta({ description: 'Where the table data of the space live' }),
});
export type ICreateSpaceRo = z.input<typeof createSpaceRoSchema>;

export const createSpaceVoSchema = z.object({ id: z.string(), name: z.string() });
export type ICreateSpaceVo = z.infer<typeof createSpaceVoSchema>;

export const CreateSpaceRoute = registerRoute({
  method: 'post',
  path: CREATE_SPACE,
  description: 'Create a space',
  request: { body: jsonBody(createSpaceRoSchema) },
  responses: { 201: jsonResponse('The new space', createSpaceVoSchema) },
  tags: ['space'],
});

export const createSpace = async (body: ICreateSpaceRo) => apiClient.post<ICreateSpaceVo>(CREATE_SPACE, body);
