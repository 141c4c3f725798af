export enum ScrapeDataType {
  Profile = 'profile',
  Posts = 'posts',
  Videos = 'videos',
  Comments = 'comments',
  Channel = 'channel',
  Company = 'company',
  Jobs = 'jobs',
  Search = 'search',
  Hashtag = 'hashtag',
  Followers = 'followers',
  Products = 'products',
  Reviews = 'reviews',
  Ads = 'ads',
  Transcript = 'transcript',
  Music = 'music',
  Places = 'places',
  News = 'news',
  Events = 'events',
  Shop = 'shop',
}

export const SCRAPE_DATA_TYPES = Object.values(ScrapeDataType);

/** The greatest number of data types that the menu shows for one category. */
export const SCRAPE_MENU_TYPE_LIMIT = 8;

/** Finds out what an endpoint reads by the words in its name. */
const patterns: Record<ScrapeDataType, RegExp> = {
  [ScrapeDataType.Profile]: /\b(profiles?|users?|accounts?|person|creators?|authors?)\b/i,
  [ScrapeDataType.Posts]: /\b(posts?|tweets?|articles?|threads?)\b/i,
  [ScrapeDataType.Videos]: /\b(videos?|reels?|shorts?)\b/i,
  [ScrapeDataType.Comments]: /\b(comments?|replies)\b/i,
  [ScrapeDataType.Channel]: /\bchannels?\b/i,
  [ScrapeDataType.Company]: /\b(company|companies|organizations?|brands?)\b/i,
  [ScrapeDataType.Jobs]: /\b(jobs?|hiring|careers?)\b/i,
  [ScrapeDataType.Search]: /\bsearch\b/i,
  [ScrapeDataType.Hashtag]: /\b(hashtags?|topics?|keywords?)\b/i,
  [ScrapeDataType.Followers]: /\b(followers?|following|subscribers?|fans)\b/i,
  [ScrapeDataType.Products]: /\b(products?|listings?|items?|sellers?)\b/i,
  [ScrapeDataType.Reviews]: /\b(reviews?|ratings?)\b/i,
  [ScrapeDataType.Ads]: /\bads?\b|\badvert/i,
  [ScrapeDataType.Transcript]: /\b(transcripts?|captions?|subtitles?)\b/i,
  [ScrapeDataType.Music]: /\b(music|sounds?|songs?|audio)\b/i,
  [ScrapeDataType.Places]: /\b(places?|businesses|maps?|locations?)\b/i,
  [ScrapeDataType.News]: /\bnews\b/i,
  [ScrapeDataType.Events]: /\b(events?|live)\b/i,
  [ScrapeDataType.Shop]: /\b(shop|stores?)\b/i,
};

export const scrapeDataTypesOf = (name: string): ScrapeDataType[] =>
  SCRAPE_DATA_TYPES.filter((type) => patterns[type].test(name));

/** The data types of a category. Those that most of its endpoints read come first. */
export const scrapeDataTypesOfCategory = (
  { endpoints }: { endpoints: { name: string }[] },
  limit = SCRAPE_MENU_TYPE_LIMIT,
): ScrapeDataType[] =>
  SCRAPE_DATA_TYPES.map((type) => ({ type, count: endpoints.filter(({ name }) => patterns[type].test(name)).length }))
    .filter(({ count }) => count > 0)
    .sort((a, b) => b.count - a.count)
    .slice(0, limit)
    .map(({ type }) => type);
