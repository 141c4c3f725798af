import { z } from 'zod';

export enum ScrapeStatus {
  PENDING = 'pending',
  READY = 'ready',
  ERROR = 'error',
}

export const scrapeJobVoSchema = z.object({
  jobId: z.string(),
  status: z.enum(ScrapeStatus),
  data: z.any().optional().meta({ description: 'What was scraped, once ready' }),
  error: z.string().optional(),
  endpoint: z.string().optional(),
  name: z.string().optional(),
  source: z.string().optional(),
  credits: z.number().optional().meta({ description: 'What the run cost' }),
});
export type IScrapeJobVo = z.infer<typeof scrapeJobVoSchema>;
