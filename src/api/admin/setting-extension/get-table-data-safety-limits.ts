import { z } from 'zod';

import { resolvedTableDataSafetyLimitConfigSchema, tableDataSafetyLimitConfigSchema } from './table-data-safety-limits';
import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';

export const GET_TABLE_DATA_SAFETY_LIMITS = '/admin/setting/table-data-safety-limits';

export const tableDataSafetyLimitRuleSourceSchema = z.object({
  pluginName: z.string(),
  value: z.number(),
  selected: z.boolean().meta({ description: 'This value is in force' }),
  default: z.boolean().optional(),
});

export const tableDataSafetyLimitRuleSchema = z.object({
  group: z.string(),
  key: z.string(),
  envKey: z.string().optional().meta({ description: "The variable of the server's environment that sets the limit" }),
  effectiveValue: z.number().optional(),
  defaultValue: z.number().optional(),
  sources: z.array(tableDataSafetyLimitRuleSourceSchema),
});

export const tableDataSafetyLimitContributionSchema = z.object({
  pluginName: z.string(),
  limits: tableDataSafetyLimitConfigSchema,
});

/** The limits in force, and which of them each plugin has set. */
export const tableDataSafetyLimitInspectionSchema = z.object({
  plugins: z.array(z.string()),
  contributions: z.array(tableDataSafetyLimitContributionSchema),
  composed: tableDataSafetyLimitConfigSchema.optional().meta({ description: 'All contributions together' }),
  resolved: resolvedTableDataSafetyLimitConfigSchema,
  rules: z.array(tableDataSafetyLimitRuleSchema),
});
export type ITableDataSafetyLimitInspection = z.infer<typeof tableDataSafetyLimitInspectionSchema>;

export const GetTableDataSafetyLimitsRoute = registerRoute({
  method: 'get',
  path: GET_TABLE_DATA_SAFETY_LIMITS,
  description: 'Get the effective table data safety limits and plugin contributions',
  request: {},
  responses: {
    200: jsonResponse('Returns table data safety limit inspection data.', tableDataSafetyLimitInspectionSchema),
  },
  tags: ['admin'],
});

export const getTableDataSafetyLimits = async () =>
  apiClient.get<ITableDataSafetyLimitInspection>(GET_TABLE_DATA_SAFETY_LIMITS);
