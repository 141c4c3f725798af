import { z } from 'zod';

export const sandboxProcessMetricsSchema = z.object({
  rssBytes: z.number(),
  heapUsedBytes: z.number(),
  heapTotalBytes: z.number(),
  externalBytes: z.number(),
  cpuPercent: z.number(),
  uptimeSec: z.number(),
});

export const sandboxVmMetricsSchema = z.object({
  cpuPercent: z.number(),
  cpuCount: z.number(),
  architecture: z.string(),
  platform: z.string(),
  memTotalBytes: z.number(),
  memUsedBytes: z.number(),
  memUsagePercent: z.number(),
  load1m: z.number(),
  load5m: z.number(),
  load15m: z.number(),
});

export const sandboxDiskMetricsSchema = z.object({
  totalBytes: z.number(),
  usedBytes: z.number(),
  availableBytes: z.number(),
  usagePercent: z.number(),
});

export const sandboxBusinessMetricsSchema = z.object({ activeQueries: z.number(), activeMetricsConns: z.number() });

export const sandboxMetricsSnapshotSchema = z.object({
  process: sandboxProcessMetricsSchema,
  vm: sandboxVmMetricsSchema,
  disk: sandboxDiskMetricsSchema,
  business: sandboxBusinessMetricsSchema,
  ts: z.number(),
});
