import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { getSpaceVoSchema, type IGetSpaceVo } from './get-space';

export const GET_SPACE_LIST = '/space';

export const GetSpaceListRoute = registerRoute({
  method: 'get',
  path: GET_SPACE_LIST,
  summary: 'Get space list',
  responses: { 200: jsonResponse("The spaces, each with the caller's role in it", z.array(getSpaceVoSchema)) },
  tags: ['space'],
});

export const getSpaceList = async () => apiClient.get<IGetSpaceVo[]>(GET_SPACE_LIST);
