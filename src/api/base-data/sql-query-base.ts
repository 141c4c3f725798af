import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';

export const SQL_QUERY_BASE = '/base/{baseId}/sql-query';

export const sqlQueryRoSchema = z.object({
  sql: z
    .string()
    .min(1)
    .meta({ description: 'The SQL query to execute', example: 'SELECT * FROM table_name LIMIT 10' }),
  parameters: z
    .array(z.any())
    .optional()
    .meta({ description: 'Positional JSON values for PostgreSQL $1, $2, ... parameters' }),
});
export type ISqlQueryRo = z.infer<typeof sqlQueryRoSchema>;

export const sqlQueryVoSchema = z.object({
  rows: z.array(z.record(z.string(), z.any())).meta({ description: 'The query result rows' }),
});
export type ISqlQueryVo = z.infer<typeof sqlQueryVoSchema>;

export const SqlQueryRoute = registerRoute({
  method: 'post',
  path: SQL_QUERY_BASE,
  title: 'Execute project SQL query',
  summary: 'Execute SQL query',
  description: 'Execute a SQL query on tables in a project.',
  request: {
    params: z.object({ baseId: z.string().meta({ description: 'The project ID to execute query on' }) }),
    body: jsonBody(sqlQueryRoSchema),
  },
  responses: { 200: jsonResponse('Query executed successfully', sqlQueryVoSchema) },
  tags: ['base'],
});

/** Put values into `parameters`, and never into the text of the query, where they could change what it does. */
export const sqlQueryBase = async (baseId: string, body: ISqlQueryRo) =>
  apiClient.post<ISqlQueryVo>(urlBuilder(SQL_QUERY_BASE, { baseId }), body);
