import { type ComponentProps, type ReactNode, startTransition, useRef, useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';

import { useBaseTree } from '@/data/bases/use-base-tree';
import { isGone } from '@/shell/error-message';
import { Centered } from '@/ui/centered';
import { useChromeInsets } from '@/ui/chrome/chrome-insets';
import { ReadFailure } from '@/ui/read-failure';
import { spacing } from '@/ui/theme';
import { useSettled } from '@/ui/use-settled';

import { BaseTree } from './base-tree';
import { ROW_HEIGHT } from './tree-rows';

/** Rows are also drawn this far beyond the screen, so that they are there during a fast scroll. */
const MARGIN = 400;
/** The next rows are drawn each time the user has scrolled this far. */
const STEP = 2 * ROW_HEIGHT;
/** The number of rows above the current one when the tree scrolls to it. */
const ROWS_ABOVE = 3;

interface TreeContentProps extends Pick<
  ComponentProps<typeof BaseTree>,
  'baseId' | 'canEdit' | 'currentNodeId' | 'onSelect' | 'onCreateIn'
> {
  header?: ReactNode;
  /** The height of the bar that covers the end of the page. */
  barHeight: number;
}

/** The scrolling page with the tree of a base. It also shows that the tree is loading, or why it can't be read. */
export function TreeContent({ baseId, header, barHeight, onSelect, ...tree }: TreeContentProps) {
  const { top, bottom, indicator } = useChromeInsets();
  const window = useWindowDimensions();
  const { data, error, refetch } = useBaseTree(baseId);
  const scroll = useRef<ScrollView>(null);
  const hasShownCurrent = useRef(false);
  const treeTop = useRef(0);
  const [isDragging, setDragging] = useState(false);
  /** The distance from the top of the tree to the top of the screen. */
  const [start, setStart] = useState(-Infinity);

  // Rows beyond the screen are only drawn after those on it.
  const margin = useSettled() ? MARGIN : 0;
  const from = Math.max(start, 0);
  const range = { from: from - margin, to: from + window.height + (margin && margin + STEP) };

  const showFrom = (offset: number) => setStart(Math.floor((offset - treeTop.current) / STEP) * STEP);

  const showCurrentRow = (index: number) => {
    if (hasShownCurrent.current) return;
    hasShownCurrent.current = true;
    requestAnimationFrame(() => {
      const y = treeTop.current + (index - ROWS_ABOVE) * ROW_HEIGHT;
      if (y <= 0) return;
      showFrom(y);
      scroll.current?.scrollTo({ y, animated: false });
    });
  };

  const room = { paddingTop: top + spacing.lg, paddingBottom: bottom + barHeight + spacing.lg };
  return (
    <ScrollView
      ref={scroll}
      scrollEnabled={!isDragging}
      // Else the first press in the sheets of its rows would only close the keyboard.
      keyboardShouldPersistTaps="handled"
      scrollEventThrottle={16}
      onScroll={({ nativeEvent: { contentOffset, layoutMeasurement } }) => {
        const { y } = contentOffset;
        // While another page covers this one, a browser reports that it has scrolled to the top.
        if (!y && !layoutMeasurement.height) return;
        // Drawing the next rows must not interrupt the scroll.
        startTransition(() => showFrom(y));
      }}
      scrollIndicatorInsets={{ ...indicator, bottom: indicator.bottom + barHeight }}
      contentContainerStyle={[styles.content, room]}
    >
      {header}
      {data && !isGone(error) ? (
        <View onLayout={({ nativeEvent }) => (treeTop.current = nativeEvent.layout.y)}>
          <BaseTree
            {...tree}
            baseId={baseId}
            nodes={data.nodes}
            maxFolderDepth={data.maxFolderDepth}
            onSelect={(node) => {
              // When the user comes back, the tree must be where they left it.
              hasShownCurrent.current = true;
              onSelect(node);
            }}
            onDragStateChange={setDragging}
            onCurrentRowIndex={showCurrentRow}
            range={range}
          />
        </View>
      ) : error ? (
        <ReadFailure named error={error} onRetry={refetch} />
      ) : (
        <Centered loading />
      )}
    </ScrollView>
  );
}

const styles = StyleSheet.create({ content: { flexGrow: 1, gap: spacing.lg, paddingHorizontal: spacing.lg } });
