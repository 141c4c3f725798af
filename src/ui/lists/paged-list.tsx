import type { InfiniteData, UseInfiniteQueryResult } from '@tanstack/react-query';
import type { ReactElement } from 'react';
import { useTranslation } from 'react-i18next';
import { ActivityIndicator, FlatList, StyleSheet, Text, View } from 'react-native';

import { drawWhileScrolling } from '@/device/scrolling/list-drawing';
import { explainError } from '@/shell/explain-error';
import { readNextPage } from '@/shell/queries/read-next-page';

import { Button } from '../button';
import { Centered } from '../centered';
import { useChromeInsets } from '../chrome/chrome-insets';
import { fontSize, spacing, useTheme } from '../theme';
import { useFirstRows } from './use-first-rows';

drawWhileScrolling();

type Pages = UseInfiniteQueryResult<InfiniteData<unknown>>;

interface PagedListProps<Item> {
  items: Item[];
  /** The read that brings the items. */
  pages: Pages;
  renderItem: (item: Item) => ReactElement;
  /** Stands above the items, and above what is shown in their place. */
  header?: ReactElement;
  /** Shown when there are no items. */
  empty: ReactElement;
  describeError?: typeof explainError;
}

/** A list of the server's that grows page by page as the user nears its end, and fills the screen. */
export function PagedList<Item extends { id: string }>({
  items,
  pages,
  renderItem,
  header,
  empty,
  describeError = explainError,
}: PagedListProps<Item>) {
  const { t } = useTranslation();
  const { top, bottom, indicator } = useChromeInsets();
  const firstRows = useFirstRows();
  const { isPending, error, hasNextPage, isFetchingNextPage, isFetchNextPageError } = pages;

  const loadMore = () => {
    if (hasNextPage && !isFetchingNextPage && !isFetchNextPageError) void readNextPage(pages);
  };
  const failure = error && (
    <Centered message={describeError(error, t)} actionTitle={t('common.retry')} onAction={() => void pages.refetch()} />
  );

  return (
    <FlatList
      data={items}
      keyExtractor={({ id }) => id}
      renderItem={({ item }) => renderItem(item)}
      initialNumToRender={firstRows}
      ListHeaderComponent={header}
      ListEmptyComponent={isPending ? <Centered loading /> : (failure ?? empty)}
      ListFooterComponent={items.length ? <Footer pages={pages} /> : undefined}
      onEndReached={loadMore}
      onEndReachedThreshold={0.4}
      contentContainerStyle={{ flexGrow: 1, paddingTop: top, paddingBottom: bottom }}
      scrollIndicatorInsets={indicator}
    />
  );
}

function Footer({ pages }: { pages: Pages }) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  if (pages.isFetchingNextPage) return <ActivityIndicator color={colors.muted} style={styles.footer} />;
  if (!pages.isFetchNextPageError) return null;
  return (
    <View style={styles.footer}>
      <Text style={[styles.error, { color: colors.muted }]}>{explainError(pages.error, t)}</Text>
      <Button variant="ghost" size="sm" title={t('common.retry')} onPress={() => void readNextPage(pages)} />
    </View>
  );
}

const styles = StyleSheet.create({
  footer: { alignItems: 'center', padding: spacing.lg },
  error: { fontSize: fontSize.small, textAlign: 'center' },
});
