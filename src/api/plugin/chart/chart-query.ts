import { z } from 'zod';

import { getRecordQuerySchema } from '../../record/get-record';

export const chartParamsSchema = z.object({ pluginInstallId: z.string(), positionId: z.string() });

export const cellFormatQuerySchema = getRecordQuerySchema.shape.cellFormat.removeDefault().optional();
