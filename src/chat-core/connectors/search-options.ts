/*
 * Sets how tolerant the Fuse searches over services, user integrations and scrape endpoints are,
 * and which fields they read.
 */
import type { IFuseOptions } from 'fuse.js';

type SearchOptions = IFuseOptions<unknown>;

export const SERVICE_SEARCH_OPTIONS: SearchOptions = {
  keys: [
    { name: 'name', weight: 2 },
    { name: 'slug', weight: 1 },
  ],
  threshold: 0.35,
  ignoreLocation: true,
};

export const USER_INTEGRATION_SEARCH_OPTIONS: SearchOptions = {
  ...SERVICE_SEARCH_OPTIONS,
  keys: [
    { name: 'name', weight: 2 },
    { name: 'provider', weight: 1 },
  ],
};

/**
 * Extended search splits the query at spaces and wants every word matched.
 */
export const SCRAPE_SEARCH_OPTIONS: SearchOptions = {
  keys: ['platform', 'label', 'source'],
  threshold: 0.25,
  ignoreLocation: true,
  minMatchCharLength: 2,
  useExtendedSearch: true,
};
