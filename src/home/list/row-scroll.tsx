import { type Ref, startTransition, useRef, useState } from 'react';
import { ScrollView, type ScrollViewProps, useWindowDimensions, View } from 'react-native';

import { LiftArea } from '@/ui/drag/lift-area';
import { useSettled } from '@/ui/use-settled';

import type { PlacedRow } from './place-rows';
import { Row } from './row';
import type { Grip } from '../drag/use-drag';

/** Rows are drawn up to this distance beyond the screen, so that a quick scroll finds them there. */
const MARGIN = 400;
/** The next rows are drawn each time the list has been scrolled this far. */
const STEP = 50;

/** Where the user is in a list. */
export interface ScrollPlace {
  offset: number;
  /** The height of the part on screen. */
  height: number;
  contentHeight: number;
}

export const AT_START: ScrollPlace = { offset: 0, height: 0, contentHeight: 0 };

interface RowScrollProps extends Omit<ScrollViewProps, 'onScroll' | 'onLayout' | 'onContentSizeChange'> {
  ref?: Ref<ScrollView>;
  rows: PlacedRow[];
  /** The room above the first row. */
  topPadding: number;
  onPlaceChange: (place: ScrollPlace) => void;
  /** Missing where nothing can be moved. */
  grip?: Grip;
  /** The row that is being dragged, and the opacity of what is left of it in its old place. */
  held?: { key?: string; opacity: number };
}

/** A list of any length, of which only the rows near the screen are drawn. `children` stand below the rows. */
export function RowScroll({ rows, topPadding, onPlaceChange, grip, held, children, ...scrollView }: RowScrollProps) {
  const window = useWindowDimensions();
  const place = useRef(AT_START);
  const [offset, setOffset] = useState(0);

  // Rows beyond the screen are drawn a moment after those on it.
  const margin = useSettled() ? MARGIN : 0;
  const last = rows.at(-1);
  const end = last ? last.top + last.height : 0;
  const from = Math.min(offset, end - window.height) - topPadding - margin;
  const to = offset - topPadding + window.height + (margin && margin + STEP);
  const start = rows.findIndex(({ top, height }) => top + height > from);
  const after = rows.findIndex(({ top }) => top >= to);
  const drawn = rows.slice(start, after < 0 ? undefined : after);

  const tell = (change: Partial<ScrollPlace>) => {
    place.current = { ...place.current, ...change };
    onPlaceChange(place.current);
  };

  const content = drawn.map((row) => (
    <Row key={row.key} row={row} opacity={row.key === held?.key ? held.opacity : undefined} />
  ));
  return (
    <ScrollView
      {...scrollView}
      scrollEventThrottle={16}
      onScroll={({ nativeEvent: { contentOffset } }) => {
        // In a browser, each access to `contentOffset` asks the page for its layout.
        const { y } = contentOffset;
        // The next rows are drawn without holding up the scroll.
        startTransition(() => setOffset(Math.floor(y / STEP) * STEP));
        tell({ offset: y });
      }}
      onLayout={({ nativeEvent }) => tell({ height: nativeEvent.layout.height })}
      onContentSizeChange={(_, contentHeight) => tell({ contentHeight })}
    >
      {last &&
        (grip ? (
          <LiftArea grip={grip} height={end}>
            {content}
          </LiftArea>
        ) : (
          <View style={{ height: end }}>{content}</View>
        ))}
      {children}
    </ScrollView>
  );
}
