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

/** How far beyond the screen rows are drawn, so that a fling finds them there. */
const MARGIN = 400;
/** After how much of a scroll the next rows are drawn. */
const STEP = 2 * ROW_HEIGHT;
/** The current row is scrolled to with so many others above it. */
const ROWS_ABOVE = 3;

interface TreeContentProps extends Pick<
  ComponentProps<typeof BaseTree>,
  'baseId' | 'canEdit' | 'currentNodeId' | 'onSelect' | 'onCreateIn'
> {
  /** Stands above the tree. */
  header?: ReactNode;
  /** Of what stands over the end of the page. */
  barHeight: number;
}

/** The tree of a base on its way to the screen, with all that scrolls along. */
export function TreeContent({ baseId, header, barHeight, onSelect, ...tree }: TreeContentProps) {
  const { top, bottom, indicator } = useChromeInsets();
  const window = useWindowDimensions();
  const { data, error, refetch } = useBaseTree(baseId);
  const scroll = useRef<ScrollView>(null);
  const hasShownCurrent = useRef(false);
  const treeTop = useRef(0);
  const [isDragging, setDragging] = useState(false);
  /** How far the upper edge of the screen is below that of the tree. */
  const [start, setStart] = useState(-Infinity);

  // What can't be seen yet comes after what can.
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
      scrollEventThrottle={16}
      onScroll={({ nativeEvent: { contentOffset, layoutMeasurement } }) => {
        const { y } = contentOffset;
        // A browser takes a page that another one covers for one at its start.
        if (!y && !layoutMeasurement.height) return;
        // Scrolling goes on while the next rows are made.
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
              // Whoever comes back finds the tree as it was.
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
