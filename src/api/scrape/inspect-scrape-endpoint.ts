import { z } from 'zod';

import { apiClient } from '../api-client';
import { baseParamsSchema } from '../base/base-params';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { scrapeEndpointSummarySchema } from './scrape-endpoint';

export const SCRAPE_ENDPOINT_INSPECT_URL = '/base/{baseId}/scrape/endpoints/inspect';

export const scrapeEndpointInspectRoSchema = z.object({
  endpoint: z.string().trim().min(1).meta({ description: 'Endpoint id from scrape search' }),
});
export type IScrapeEndpointInspectRo = z.infer<typeof scrapeEndpointInspectRoSchema>;

export const scrapeEndpointDetailSchema = scrapeEndpointSummarySchema.extend({
  inputSchema: z.any().meta({ description: 'JSON Schema of the input scrape run takes' }),
  sampleInput: z.any().optional(),
  outputSchema: z.any().optional().meta({
    description: 'JSON Schema of what a run returns, when the data source publishes one',
  }),
  maxCredits: z.number().meta({
    description: 'Most credits one run can cost; held while it runs. A run over the per-run limit is refused',
  }),
});
export type IScrapeEndpointDetail = z.infer<typeof scrapeEndpointDetailSchema>;

export const scrapeEndpointInspectRoute = registerRoute({
  method: 'get',
  path: SCRAPE_ENDPOINT_INSPECT_URL,
  description: 'Get the input schema and price of a scrape endpoint',
  request: { params: baseParamsSchema, query: scrapeEndpointInspectRoSchema },
  responses: { 200: jsonResponse('The endpoint with its input schema and price', scrapeEndpointDetailSchema) },
  tags: ['scrape'],
});

export const inspectScrapeEndpoint = async (baseId: string, query: IScrapeEndpointInspectRo) =>
  apiClient.get<IScrapeEndpointDetail>(urlBuilder(SCRAPE_ENDPOINT_INSPECT_URL, { baseId }), { params: query });
