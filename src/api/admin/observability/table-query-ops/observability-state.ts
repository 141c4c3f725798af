import { z } from 'zod';

/** Which parts of the index advisor are switched on. */
export const tableQueryOpsObservabilityStateSchema = z.object({
  collectionEnabled: z.boolean(),
  analyzerEnabled: z.boolean(),
  storageAvailable: z.boolean(),
  runtimeEnabled: z.boolean(),
  taskWorkerEnabled: z.boolean(),
});

/** The period whose queries the advisor counts. */
export const tableQueryOpsObservationWindowSchema = z.object({ start: z.string(), end: z.string() });
