import { z } from 'zod';

import { apiClient } from '../api-client';
import { baseParamsSchema } from '../base/base-params';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { type IIntegrityIssue, integrityIssueSchema } from './integrity-issue';

export const FIX_BASE_INTEGRITY = '/integrity/base/{baseId}/link-fix';

export const IntegrityFixRoute = registerRoute({
  method: 'post',
  path: FIX_BASE_INTEGRITY,
  title: 'Post integrityproject link fix',
  description: 'Fix integrity of link fields in a project',
  request: { params: baseParamsSchema, query: z.object({ tableId: z.string() }) },
  responses: { 201: jsonResponse('Fix integrity of link fields in a project', z.array(integrityIssueSchema)) },
  tags: ['integrity'],
});

export const fixBaseIntegrity = async (baseId: string, tableId: string) =>
  apiClient.post<IIntegrityIssue[]>(urlBuilder(FIX_BASE_INTEGRITY, { baseId }), undefined, { params: { tableId } });
