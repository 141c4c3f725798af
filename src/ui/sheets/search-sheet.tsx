import { memo, type ReactElement, type ReactNode, useDeferredValue, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { type NativeScrollEvent, type NativeSyntheticEvent, ScrollView, Text, View } from 'react-native';

import { hasKeys, onEnterKey } from '@/device/keyboard/keyboard';

import { Centered } from '../centered';
import { Sheet } from './sheet';
import { useFirstRows } from '../lists/use-first-rows';
import { TextField } from '../text-field';
import { fontSize, spacing, useTheme } from '../theme';

const PAGE = 40;
/** How near the list's end must be before the next page is added. */
const NEAR_END = 320;

interface SearchSheetProps<Entry> {
  visible: boolean;
  onClose: () => void;
  onClosed?: () => void;
  title?: string;
  placeholder?: string;
  /** Shown when nothing matches. */
  empty?: string;
  /** A text stands below the spinner. */
  loading?: boolean | string;
  /** Why entries are missing. Those that are there can be used all the same. */
  error?: string;
  onRetry?: () => void;
  /** All entries that match, in order. Keep its identity until the data changes. */
  filter: (query: string) => Entry[];
  /** Draws the row of an entry. The row needs a key. Enter in the search field presses the first one. */
  renderRow: (entry: Entry) => ReactElement<{ onPress?: () => void }>;
  header?: (query: string) => ReactNode;
  /** Takes the place of the search and its list, such as what one entry leads on to. */
  page?: ReactNode;
  maxHeightRatio?: number;
}

interface RowProps<Entry> extends Pick<SearchSheetProps<Entry>, 'renderRow'> {
  entry: Entry;
}

const drawRow = <Entry,>({ entry, renderRow }: RowProps<Entry>) => renderRow(entry);

/** With each letter most rows stay as they are. */
const Row = memo(drawRow) as typeof drawRow;

export function SearchSheet<Entry>({
  visible,
  onClose,
  onClosed,
  title,
  placeholder,
  empty,
  loading = false,
  error,
  onRetry,
  filter,
  renderRow,
  header,
  page,
  maxHeightRatio = 0.85,
}: SearchSheetProps<Entry>) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const list = useRef<ScrollView>(null);
  const [query, setQuery] = useState('');
  const [shown, setShown] = useState(PAGE);
  // Once loaded, the list keeps the greatest height that it has had, so that the field doesn't jump as matches become
  // fewer. As a `flexBasis` a phone would forget it when the keyboard makes the card lower.
  const [height, setHeight] = useState(0);
  const [wasVisible, setWasVisible] = useState(visible);
  const matches = filter(query);
  // What a letter has changed shows at once as far as it can be seen, and the rows below right after that.
  const firstRows = useFirstRows();
  const count = useDeferredValue(query) === query ? shown : Math.min(shown, firstRows);
  const isComplete = !loading && !error;

  const search = (text: string) => {
    setQuery(text);
    setShown(PAGE);
  };
  const pressFirstRow = () => {
    if (query.trim() && matches.length) renderRow(matches[0]).props.onPress?.();
  };
  if (visible !== wasVisible) {
    setWasVisible(visible);
    if (visible) setHeight(0);
    else search('');
  }

  const showMore = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { contentOffset, layoutMeasurement, contentSize } = nativeEvent;
    const nearEnd = contentOffset.y + layoutMeasurement.height >= contentSize.height - NEAR_END;
    if (nearEnd && shown < matches.length) setShown(shown + PAGE);
  };

  return (
    <Sheet visible={visible} onClose={onClose} onClosed={onClosed} title={title} maxHeightRatio={maxHeightRatio}>
      {!page && (
        <View style={{ paddingHorizontal: spacing.lg, paddingBottom: spacing.sm }}>
          <TextField
            autoFocus={hasKeys()}
            value={query}
            onChangeText={(text) => {
              search(text);
              list.current?.scrollTo({ y: 0, animated: false });
            }}
            aria-label={placeholder}
            placeholder={placeholder}
            autoCapitalize="none"
            autoCorrect={false}
            clearButtonMode="while-editing"
            {...onEnterKey(pressFirstRow)}
          />
        </View>
      )}
      <ScrollView
        ref={list}
        style={[height > 0 && { height }, page !== undefined && { display: 'none' }]}
        onLayout={({ nativeEvent }) => isComplete && setHeight(Math.max(height, nativeEvent.layout.height))}
        onScroll={showMore}
        scrollEventThrottle={16}
        keyboardShouldPersistTaps="handled"
      >
        {header?.(query)}
        {matches.slice(0, count).map((entry) => (
          <Row key={renderRow(entry).key} entry={entry} renderRow={renderRow} />
        ))}
        {loading && <Centered loading message={loading === true ? undefined : loading} />}
        {!loading && error && <Centered message={error} actionTitle={t('common.retry')} onAction={onRetry} />}
        {isComplete && matches.length === 0 && (
          <Text
            accessibilityLiveRegion="polite"
            style={{ padding: spacing.lg, textAlign: 'center', color: colors.muted, fontSize: fontSize.caption }}
          >
            {empty}
          </Text>
        )}
      </ScrollView>
      {page && (
        <ScrollView keyboardShouldPersistTaps="handled" style={height > 0 && { height }}>
          {page}
        </ScrollView>
      )}
    </Sheet>
  );
}
