import { z } from 'zod';

import { apiClient } from '../api-client';
import { baseParamsSchema } from '../base/base-params';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { filterLinkRecordsVoSchema } from '../view/filter-link-records';

export const GET_AUTHORITY_MATRIX_TABLE_LINK_RECORDS =
  '/base/{baseId}/authority-matrix-role-table/{tableId}/filter-link-records';

export const getAuthorityMatrixTableLinkRecordsRoSchema = z.object({ authorityMatrixRoleId: z.string() });

export const getAuthorityMatrixTableLinkRecordsVoSchema = filterLinkRecordsVoSchema;
export type IGetAuthorityMatrixTableLinkRecordsVo = z.infer<typeof getAuthorityMatrixTableLinkRecordsVoSchema>;

export const getAuthorityMatrixTableLinkRecordsRoute = registerRoute({
  method: 'get',
  path: GET_AUTHORITY_MATRIX_TABLE_LINK_RECORDS,
  title: 'Get project authority matrix role table filter link records',
  description: 'Get authority matrix table link records',
  request: {
    params: baseParamsSchema.extend({ tableId: z.string() }),
    query: getAuthorityMatrixTableLinkRecordsRoSchema,
  },
  responses: { 200: jsonResponse('Successful response', getAuthorityMatrixTableLinkRecordsVoSchema) },
  tags: ['authority-matrix'],
});

/** The linked records that are named in the filter which limits the role in this table. */
export const getAuthorityMatrixTableLinkRecords = async (
  baseId: string,
  authorityMatrixRoleId: string,
  tableId: string,
) =>
  apiClient.get<IGetAuthorityMatrixTableLinkRecordsVo>(
    urlBuilder(GET_AUTHORITY_MATRIX_TABLE_LINK_RECORDS, { baseId, tableId }),
    { params: { authorityMatrixRoleId } },
  );
