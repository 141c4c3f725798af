/** The sections of the menu with all that can be scraped. */
export enum ScrapeMenuGroup {
  Social = 'social',
  China = 'china',
  Ecommerce = 'ecommerce',
  Business = 'business',
  Web = 'web',
  Other = 'other',
}

export const SCRAPE_HIDDEN_MENU_GROUPS = [ScrapeMenuGroup.China];

export const SCRAPE_MENU_GROUPS = Object.values(ScrapeMenuGroup).filter(
  (group) => !SCRAPE_HIDDEN_MENU_GROUPS.includes(group),
);

const categoriesOf: Record<ScrapeMenuGroup, string[]> = {
  [ScrapeMenuGroup.Social]: [
    'linkedin',
    'instagram',
    'tiktok',
    'x',
    'youtube',
    'facebook',
    'reddit',
    'threads',
    'pinterest',
    'snapchat',
    'telegram',
    'bluesky',
    'twitch',
    'truthsocial',
    'rumble',
    'kwai',
    'lemon8',
    'link-in-bio',
  ],
  [ScrapeMenuGroup.China]: [
    'douyin',
    'xiaohongshu',
    'bilibili',
    'weibo',
    'zhihu',
    'kuaishou',
    'wechat',
    'toutiao',
    'xigua',
    'pipixia',
  ],
  [ScrapeMenuGroup.Ecommerce]: ['shopping', 'tiktok-shop', 'app-stores', 'real-estate'],
  [ScrapeMenuGroup.Business]: ['company-enrichment', 'people-enrichment', 'jobs', 'finance', 'ads'],
  [ScrapeMenuGroup.Web]: ['web-search', 'web-content', 'news', 'local-places', 'ai-search', 'seo-keywords', 'research'],
  [ScrapeMenuGroup.Other]: ['github', 'spotify', 'apple-music', 'soundcloud'],
};

/** The known categories, each with its section, in the order of the menu. */
export const SCRAPE_CATEGORY_GROUPS = Object.values(ScrapeMenuGroup).flatMap((group) =>
  categoriesOf[group].map((id): [id: string, group: ScrapeMenuGroup] => [id, group]),
);

const groups = new Map(SCRAPE_CATEGORY_GROUPS);
const ranks = new Map(SCRAPE_CATEGORY_GROUPS.map(([id], rank) => [id, rank]));

export const scrapeMenuGroupOf = (categoryId: string): ScrapeMenuGroup =>
  groups.get(categoryId) ?? ScrapeMenuGroup.Other;

export const isScrapeCategoryHidden = (categoryId: string): boolean =>
  SCRAPE_HIDDEN_MENU_GROUPS.includes(scrapeMenuGroupOf(categoryId));

interface ICategory {
  id: string;
  endpoints: unknown[];
}

/** Sorts categories for the menu. Unknown ones stand at the end, the largest first. */
export function compareScrapeCategories(a: ICategory, b: ICategory): number {
  const [rankA, rankB] = [a, b].map(({ id }) => ranks.get(id) ?? ranks.size);
  return rankA === ranks.size && rankB === ranks.size ? b.endpoints.length - a.endpoints.length : rankA - rankB;
}
