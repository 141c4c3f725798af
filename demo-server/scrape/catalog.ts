/*
 * Answers one call with a fixed catalog of sources to scrape. The categories are put together
 * once, when the module loads, from the groups of the contract and one more id, and each answer
 * gives the same list.
 */
import { scrapeCatalogRoute } from '@/api/scrape/get-scrape-catalog';
import { SCRAPE_CATEGORY_GROUPS } from '@/api/scrape/scrape-menu-group';

import { answer } from '../router';

const SOURCES = ['Acme Data', 'Open Crawl'];

/** What can be read from most platforms, and what only some have. */
const COMMON = ['User profile', 'Posts of a user', 'Post comments', 'Search by keyword', 'Followers of an account'];
const SPECIAL = new Map([
  ['linkedin', ['Company page', 'Job listings', 'Person profile by link', 'Ad library']],
  ['youtube', ['Channel videos', 'Video transcript', 'Live events']],
  ['shopping', ['Product details', 'Product reviews', 'Seller listings', 'Store overview']],
  ['local-places', ['Places on a map', 'Reviews of a place']],
  // The names of these sources don't tell which kind of data they give.
  ['research', ['Full text by identifier', 'Citation graph']],
]);

/**
 * Turns `local-places` into "Local places".
 */
const nameOf = (id: string) => id.charAt(0).toUpperCase() + id.slice(1).replaceAll('-', ' ');

/**
 * Special endpoints come before the common ones, and the number in an endpoint's id is its place
 * in that joined list. `village-fairs` has no special ones, so `village-fairs.2` is "Posts of a
 * user", from the second source.
 */
const categories = [...SCRAPE_CATEGORY_GROUPS.map(([id]) => id), 'village-fairs'].map((id) => ({
  id,
  label: nameOf(id),
  endpoints: (SPECIAL.get(id) ?? []).concat(id === 'research' ? [] : COMMON).map((name, index) => ({
    endpoint: `${id}.${index + 1}`,
    name,
    source: SOURCES[index % SOURCES.length],
  })),
}));

export const scrapeAnswers = [answer(scrapeCatalogRoute, () => ({ categories }))];
