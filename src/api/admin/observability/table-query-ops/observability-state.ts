import { z } from 'zod';

/** What is switched on in the advisor. */
export const tableQueryOpsObservabilityStateSchema = z.object({
  collectionEnabled: z.boolean(),
  analyzerEnabled: z.boolean(),
  storageAvailable: z.boolean(),
  runtimeEnabled: z.boolean(),
  taskWorkerEnabled: z.boolean(),
});

/** The time whose requests are counted. */
export const tableQueryOpsObservationWindowSchema = z.object({ start: z.string(), end: z.string() });
