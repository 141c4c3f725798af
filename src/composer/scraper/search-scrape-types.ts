import Fuse from 'fuse.js';
import type { TFunction } from 'i18next';

import type { IScrapeCatalogCategory } from '@/api/scrape/get-scrape-catalog';
import { type ScrapeDataType, scrapeDataTypesOf } from '@/api/scrape/scrape-data-type';
import { SCRAPE_SEARCH_OPTIONS } from '@/chat-core/connectors/search-options';

import { scrapeCategoryLabel } from './scrape-texts';

/** A kind of data of a platform; without one, the platform itself. */
export interface ScrapeMatch {
  category: IScrapeCatalogCategory;
  type?: ScrapeDataType;
}

const MAX_ENDPOINTS = 50;
/** Signs that have a meaning for the search library, and are taken out of what the user types. */
const OPERATORS = /[!^$='"]/g;

/**
 * Prepares a catalogue for the search. Call it once for a catalogue and a language. The words of a query may be spread over a
 * whole entry, so each entry becomes one text.
 */
export const buildScrapeIndex = (categories: IScrapeCatalogCategory[], t: TFunction) =>
  new Fuse(
    categories.flatMap((category) => {
      const platform = scrapeCategoryLabel(category, t);
      return category.endpoints.map(({ name, source }) => ({ category, name, text: `${platform} ${name} ${source}` }));
    }),
    { ...SCRAPE_SEARCH_OPTIONS, keys: ['text'] },
  );

export const searchWords = (query: string): string[] =>
  query
    .replace(OPERATORS, '')
    .split(/[\s|]+/)
    .filter(Boolean);

/** Gives the entries that match all words. If there is none, gives those that match any word. */
export function searchScrapeTypes(index: ReturnType<typeof buildScrapeIndex>, words: string[]): ScrapeMatch[] {
  const find = (query: string) => index.search(query, { limit: MAX_ENDPOINTS });
  const together = find(words.join(' '));
  const found = together.length ? together : find(words.join(' | '));
  const matches = found.flatMap(({ item: { category, name } }): ScrapeMatch[] => {
    const types = scrapeDataTypesOf(name);
    return types.length ? types.map((type) => ({ category, type })) : [{ category }];
  });
  const distinct = new Map<string, ScrapeMatch>();
  for (const match of matches) {
    const key = `${match.category.id} ${match.type}`;
    if (!distinct.has(key)) distinct.set(key, match);
  }
  return [...distinct.values()];
}
