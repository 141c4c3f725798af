import { startTransition, useRef, useState } from 'react';
import { ScrollView, type ScrollViewProps, useWindowDimensions, View } from 'react-native';

import { LiftArea } from '@/ui/drag/lift-area';
import { useSettled } from '@/ui/use-settled';

import type { PlacedRow } from './place-rows';
import { Row } from './row';
import type { Grip } from '../drag/use-drag';

/** How far beyond the screen rows are drawn, so that a fling finds them there. */
const MARGIN = 400;
/** After how much of a scroll the next rows are drawn. */
const STEP = 50;

/** Where the user is in a list. */
export interface ScrollPlace {
  offset: number;
  /** Of the part on screen. */
  height: number;
  contentHeight: number;
}

export const AT_START: ScrollPlace = { offset: 0, height: 0, contentHeight: 0 };

interface RowScrollProps extends Omit<ScrollViewProps, 'onScroll' | 'onLayout' | 'onContentSizeChange'> {
  rows: PlacedRow[];
  /** Above the first row. */
  topPadding: number;
  onPlaceChange: (place: ScrollPlace) => void;
  /** Missing where nothing can be moved. */
  grip?: Grip;
  /** The row in the user's hand, and how much of it still shows at its place. */
  held?: { key?: string; opacity: number };
}

/** A list of any length, of which only the rows near the screen are drawn. Its children stand below. */
export function RowScroll({ rows, topPadding, onPlaceChange, grip, held, children, ...scrollView }: RowScrollProps) {
  const window = useWindowDimensions();
  const place = useRef(AT_START);
  const [offset, setOffset] = useState(0);

  // What can't be seen yet comes after what can.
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
        // A browser looks it up each time.
        const { y } = contentOffset;
        // Scrolling goes on while the next rows are made.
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
