import { z } from 'zod';

export enum ScrapeRunMode {
  /** The answer to a run holds the data. */
  Sync = 'sync',
  /** The answer to a run names a job. Ask for the job until it has the data. */
  Async = 'async',
}

export const scrapeEndpointPriceSchema = z.object({
  credits: z.number().meta({ description: 'Credits per unit' }),
  unit: z.string().meta({ description: 'What one unit is: a call, a returned result...' }),
  capCredits: z.number().optional().meta({ description: 'Most credits one call can cost, when metered' }),
});

export const scrapeEndpointSummarySchema = z.object({
  endpoint: z.string().meta({ description: 'Endpoint id to pass to scrape inspect and scrape run' }),
  name: z.string(),
  description: z.string(),
  source: z.string().meta({ description: 'Who the data comes from' }),
  price: scrapeEndpointPriceSchema,
  runMode: z.enum(ScrapeRunMode),
  tags: z.array(z.string()).optional().meta({ description: "The data source's own tags for what the endpoint reads" }),
  requiredInputs: z.array(z.string()).optional().meta({
    description: 'Input fields a run must give; on a platform listing, so the fit is read without inspecting',
  }),
  optionalInputs: z
    .array(z.string())
    .optional()
    .meta({ description: 'Input fields a run may give; on a platform listing' }),
});
