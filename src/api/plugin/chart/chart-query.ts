import { z } from 'zod';

import { CellFormat } from '@/core/tables/record';

export const chartParamsSchema = z.object({ pluginInstallId: z.string(), positionId: z.string() });

export const cellFormatQuerySchema = z
  .enum(CellFormat, { error: 'Error cellFormat, You should set it to "json" or "text"' })
  .optional();
