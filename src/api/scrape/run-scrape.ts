import { z } from 'zod';

import { apiClient } from '../api-client';
import { baseParamsSchema } from '../base/base-params';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { type IScrapeJobVo, scrapeJobVoSchema } from './scrape-job';

export const SCRAPE_RUN_URL = '/base/{baseId}/scrape/run';

export const scrapeRunRoSchema = z.object({
  endpoint: z.string().trim().min(1).meta({ description: 'Endpoint id from scrape search' }),
  input: z
    .record(z.string(), z.any())
    .meta({ description: "Input matching the endpoint's input schema from scrape inspect" }),
});
export type IScrapeRunRo = z.infer<typeof scrapeRunRoSchema>;

export const scrapeRunRoute = registerRoute({
  method: 'post',
  path: SCRAPE_RUN_URL,
  description: 'Run a scrape endpoint; answers with the data, or pending with a job id to poll',
  request: { params: baseParamsSchema, body: jsonBody(scrapeRunRoSchema) },
  responses: { 201: jsonResponse('The scrape job, finished or pending', scrapeJobVoSchema) },
  tags: ['scrape'],
});

export const runScrape = async (baseId: string, body: IScrapeRunRo) =>
  apiClient.post<IScrapeJobVo>(urlBuilder(SCRAPE_RUN_URL, { baseId }), body);
