import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { type IScrapeJobVo, scrapeJobVoSchema } from './scrape-job';

export const SCRAPE_JOB_URL = '/base/{baseId}/scrape/jobs/{jobId}';

export const scrapeJobRoute = registerRoute({
  method: 'get',
  path: SCRAPE_JOB_URL,
  description: 'Poll a scrape job for its result',
  request: { params: z.object({ baseId: z.string(), jobId: z.string() }) },
  responses: { 200: jsonResponse('Scrape job status, with the data once ready', scrapeJobVoSchema) },
  tags: ['scrape'],
});

export const getScrapeJob = async (baseId: string, jobId: string) =>
  apiClient.get<IScrapeJobVo>(urlBuilder(SCRAPE_JOB_URL, { baseId, jobId }));
