import { z } from 'zod';

import { apiClient } from '../api-client';
import { baseParamsSchema } from '../base/base-params';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { ScrapeDataType } from './scrape-data-type';
import { scrapeEndpointSummarySchema } from './scrape-endpoint';

export const SCRAPE_ENDPOINT_SEARCH_URL = '/base/{baseId}/scrape/endpoints';

export const scrapeEndpointSearchRoSchema = z.object({
  q: z.string().trim().min(1).max(200).optional().meta({
    description:
      'Platform and data type, e.g. "linkedin person profile" or "amazon product reviews"; with platform, words an endpoint name must contain',
  }),
  useCase: z
    .string()
    .trim()
    .min(1)
    .max(500)
    .optional()
    .meta({ description: "The user's request in their own words, with its subject; required with q" }),
  platform: z.string().trim().min(1).max(100).optional().meta({
    description:
      'A catalog platform or data-type id (youtube, linkedin, company-enrichment...) or its label: lists its endpoints instead of searching',
  }),
  type: z.enum(ScrapeDataType).optional().meta({ description: 'Narrows a platform listing to one kind of data' }),
  limit: z.coerce.number<number>().int().min(1).max(50).optional(),
});
export type IScrapeEndpointSearchRo = z.infer<typeof scrapeEndpointSearchRoSchema>;

export const scrapeEndpointSearchVoSchema = z.object({ endpoints: z.array(scrapeEndpointSummarySchema) });
export type IScrapeEndpointSearchVo = z.infer<typeof scrapeEndpointSearchVoSchema>;

export const scrapeEndpointSearchRoute = registerRoute({
  method: 'get',
  path: SCRAPE_ENDPOINT_SEARCH_URL,
  description: 'Search scrape endpoints by platform and data type',
  request: { params: baseParamsSchema, query: scrapeEndpointSearchRoSchema },
  responses: {
    200: jsonResponse('Matching endpoints, most relevant first, with their price', scrapeEndpointSearchVoSchema),
  },
  tags: ['scrape'],
});

export const searchScrapeEndpoints = async (baseId: string, query: IScrapeEndpointSearchRo) =>
  apiClient.get<IScrapeEndpointSearchVo>(urlBuilder(SCRAPE_ENDPOINT_SEARCH_URL, { baseId }), { params: query });
