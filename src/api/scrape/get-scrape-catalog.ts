import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { scrapeEndpointSummarySchema } from './scrape-endpoint';

export const SCRAPE_CATALOG_URL = '/scrape/catalog';

export const scrapeCatalogEndpointSchema = scrapeEndpointSummarySchema.pick({
  endpoint: true,
  name: true,
  source: true,
});

export const scrapeCatalogCategorySchema = z.object({
  id: z.string().meta({ description: 'Platform or data type, e.g. linkedin, company-enrichment' }),
  label: z.string().meta({ description: "The data source's own English label" }),
  endpoints: z.array(scrapeCatalogEndpointSchema),
});
export type IScrapeCatalogCategory = z.infer<typeof scrapeCatalogCategorySchema>;

export const scrapeCatalogVoSchema = z.object({ categories: z.array(scrapeCatalogCategorySchema) });
export type IScrapeCatalogVo = z.infer<typeof scrapeCatalogVoSchema>;

export const scrapeCatalogRoute = registerRoute({
  method: 'get',
  path: SCRAPE_CATALOG_URL,
  description: 'Every scrape endpoint the data source offers, by platform or data type',
  responses: { 200: jsonResponse('Categories with their endpoints and sources', scrapeCatalogVoSchema) },
  tags: ['scrape'],
});

export const getScrapeCatalog = async () => apiClient.get<IScrapeCatalogVo>(SCRAPE_CATALOG_URL);
