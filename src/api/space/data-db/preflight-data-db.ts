import { apiClient } from '../../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../../route';
import {
  dataDbPreflightRoSchema,
  dataDbPreflightVoSchema,
  type IDataDbPreflightRo,
  type IDataDbPreflightVo,
} from '../data-db-preflight';

export const SPACE_DATA_DB_PREFLIGHT = '/space/data-db/preflight';

export const SpaceDataDbPreflightRoute = registerRoute({
  method: 'post',
  path: SPACE_DATA_DB_PREFLIGHT,
  description: 'Validate a PostgreSQL database before it is bound to a space',
  request: { body: jsonBody(dataDbPreflightRoSchema) },
  responses: { 200: jsonResponse('What the database holds and allows', dataDbPreflightVoSchema) },
  tags: ['space'],
});

export const preflightSpaceDataDb = async (body: IDataDbPreflightRo) =>
  apiClient.post<IDataDbPreflightVo>(SPACE_DATA_DB_PREFLIGHT, body);
