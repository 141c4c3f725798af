import { useQuery } from '@tanstack/react-query';
import { useTranslation } from 'react-i18next';

import { getScrapeCatalog, type IScrapeCatalogCategory } from '@/api/scrape/get-scrape-catalog';
import { scrapeDataTypesOfCategory } from '@/api/scrape/scrape-data-type';
import { SCRAPE_MENU_GROUPS, type ScrapeMenuGroup, scrapeMenuGroupOf } from '@/api/scrape/scrape-menu-group';
import { queryKeys } from '@/shell/queries/query-keys';
import { Icon } from '@/ui/icons/icon';
import { ListRow } from '@/ui/lists/list-row';
import { SearchSheet } from '@/ui/sheets/search-sheet';
import { useSheetState } from '@/ui/sheets/use-sheet-state';

import { SheetCaption } from '../sheet-caption';
import { CategoryBadge, IconBadge } from './category-badge';
import {
  type Prefill,
  scrapeCategoryLabel,
  scrapeCategorySummary,
  scrapePagePrompt,
  scrapePrompt,
} from './scrape-texts';
import { buildScrapeIndex, type ScrapeMatch, searchScrapeTypes, searchWords } from './search-scrape-types';

/** A row of the sheet, or what stands between rows. */
type Entry =
  | { kind: 'anyPage' }
  | { kind: 'heading'; group: ScrapeMenuGroup }
  | { kind: 'category'; category: IScrapeCatalogCategory }
  | ({ kind: 'match' } & ScrapeMatch);

const listCategories = (categories: IScrapeCatalogCategory[]): Entry[] =>
  SCRAPE_MENU_GROUPS.flatMap((group) => {
    const members = categories.filter(({ id }) => scrapeMenuGroupOf(id) === group);
    if (!members.length) return [];
    return [{ kind: 'heading', group }, ...members.map((category): Entry => ({ kind: 'category', category }))];
  });

interface ScraperSheetProps {
  visible: boolean;
  onClose: () => void;
  onClosed?: () => void;
  /** Gives the composer a request whose end is a placeholder for the user to type over. */
  onPrefill: (...prefill: Prefill) => void;
}

/** Helps to ask for public data of the web: from where, and of what kind. */
export function ScraperSheet({ visible, onClose, onClosed, onPrefill }: ScraperSheetProps) {
  const { t } = useTranslation();
  const { data, isLoading, isError, refetch } = useQuery({
    queryKey: queryKeys.scrapeCatalog,
    queryFn: async () => (await getScrapeCatalog()).data,
    staleTime: Infinity,
    enabled: visible,
  });
  const [opened, setOpened] = useSheetState<IScrapeCatalogCategory | undefined>(visible, undefined);
  const categories = data?.categories ?? [];
  const index = buildScrapeIndex(categories, t);

  const prefill = (request: Prefill) => {
    onPrefill(...request);
    onClose();
  };

  const listEntries = (query: string): Entry[] => {
    const words = searchWords(query);
    if (words.length) return searchScrapeTypes(index, words).map((match) => ({ kind: 'match', ...match }));
    return [{ kind: 'anyPage' }, ...listCategories(categories)];
  };

  const drawEntry = (entry: Entry) => {
    switch (entry.kind) {
      case 'anyPage':
        return (
          <ListRow
            key="anyPage"
            compact
            title={t('scraper.anyPage.title')}
            subtitle={t('scraper.anyPage.hint')}
            leading={<IconBadge name="globe" />}
            onPress={() => prefill(scrapePagePrompt(t))}
          />
        );
      case 'heading':
        return <SheetCaption key={`group ${entry.group}`} text={t(`scraper.group.${entry.group as 'social'}`)} />;
      case 'category': {
        const { category } = entry;
        const hasTypes = scrapeDataTypesOfCategory(category).length > 0;
        return (
          <ListRow
            key={category.id}
            compact
            title={scrapeCategoryLabel(category, t)}
            subtitle={scrapeCategorySummary(category, t)}
            leading={<CategoryBadge category={category} />}
            chevron={hasTypes}
            onPress={() => (hasTypes ? setOpened(category) : prefill(scrapePrompt(category, undefined, t)))}
          />
        );
      }
      case 'match': {
        const { category, type } = entry;
        const label = scrapeCategoryLabel(category, t);
        return (
          <ListRow
            key={`${category.id} ${type}`}
            compact
            title={type ? t(`scraper.type.${type}`) : label}
            subtitle={type ? label : scrapeCategorySummary(category, t)}
            leading={<CategoryBadge category={category} />}
            onPress={() => prefill(scrapePrompt(category, type, t))}
          />
        );
      }
    }
  };

  return (
    <SearchSheet
      visible={visible}
      title={opened ? scrapeCategoryLabel(opened, t) : t('scraper.title')}
      placeholder={t('scraper.searchPlaceholder')}
      empty={t('scraper.empty')}
      loading={isLoading && t('scraper.loading')}
      error={isError ? t('scraper.loadFailed') : undefined}
      onRetry={() => void refetch()}
      onClose={onClose}
      onClosed={onClosed}
      filter={listEntries}
      renderRow={drawEntry}
      page={
        opened && (
          <>
            <ListRow
              compact
              title={t('scraper.back')}
              leading={<Icon name="back" size={18} />}
              onPress={() => setOpened(undefined)}
            />
            {scrapeDataTypesOfCategory(opened).map((type) => (
              <ListRow
                key={type}
                compact
                title={t(`scraper.type.${type}`)}
                // An empty icon, so that the title stands below that of the row above.
                leading={<></>}
                onPress={() => prefill(scrapePrompt(opened, type, t))}
              />
            ))}
          </>
        )
      }
    />
  );
}
