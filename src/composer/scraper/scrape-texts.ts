import type { TFunction } from 'i18next';

import type { IScrapeCatalogCategory } from '@/api/scrape/get-scrape-catalog';
import { type ScrapeDataType, scrapeDataTypesOfCategory } from '@/api/scrape/scrape-data-type';
import { ScrapeInputKind } from '@/api/scrape/scrape-input-kind';
import { withoutIsolates } from '@/device/text-direction';

/** The name of a platform, or of a kind of source. The server may know some that the client has no text for. */
export const scrapeCategoryLabel = ({ id, label }: IScrapeCatalogCategory, t: TFunction): string =>
  t(`scraper.category.${id as 'news'}`, { defaultValue: label });

/** Tells which data a category has, or if it has none of its own, which platforms belong to it. */
export function scrapeCategorySummary(category: IScrapeCatalogCategory, t: TFunction): string {
  const types = scrapeDataTypesOfCategory(category);
  if (types.length) return types.map((type) => t(`scraper.type.${type}`)).join(' · ');
  return [...new Set(category.endpoints.map(({ source }) => source))].join(' / ');
}

/** A request to the agent that ends in a placeholder, and the length of that placeholder. */
export type Prefill = [text: string, placeholderLength: number];

const withPlaceholder = (text: string, kind: ScrapeInputKind, t: TFunction): Prefill => {
  const placeholder = t(`scraper.placeholder.${kind}`);
  return [text + placeholder, placeholder.length];
};

export function scrapePrompt(category: IScrapeCatalogCategory, type: ScrapeDataType | undefined, t: TFunction) {
  const platform = scrapeCategoryLabel(category, t);
  const frame = type
    ? t('scraper.promptFrame.platformType', { platform, type: t(`scraper.type.${type}`) })
    : t('scraper.promptFrame.platform', { platform });
  return withPlaceholder(withoutIsolates(frame), ScrapeInputKind.Input, t);
}

export const scrapePagePrompt = (t: TFunction) => withPlaceholder(t('scraper.prompt.anyPage'), ScrapeInputKind.Url, t);
