import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { type IUserDataExportRequestVo, userDataExportRequestVoSchema } from './data-export-request';

export const REQUEST_SPACE_DATA_EXPORT = '/user-data-export/space/{spaceId}';

export const RequestSpaceDataExportRoute = registerRoute({
  method: 'post',
  path: REQUEST_SPACE_DATA_EXPORT,
  description:
    'Queue an archive of a space in the trash, mail the download link to the current user, then permanently delete the space',
  request: { params: z.object({ spaceId: z.string() }) },
  responses: { 201: jsonResponse('Queued', userDataExportRequestVoSchema) },
  tags: ['user-data-export'],
});

export const requestSpaceDataExport = async (spaceId: string) =>
  apiClient.post<IUserDataExportRequestVo>(urlBuilder(REQUEST_SPACE_DATA_EXPORT, { spaceId }));
