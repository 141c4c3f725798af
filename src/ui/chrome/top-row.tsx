import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { type SharedValue, withSpring } from 'react-native-reanimated';

import { ControlFrameContext, ControlSurfaceContext } from '../control-contexts';
import { useLayoutClass } from '../layout';
import { springs } from '../springs';
import { spacing } from '../theme';
import { CentreLane } from './centre-lane';
import type { ChromeTopRecord } from './chrome-store';
import { CHROME_CONTROL, CHROME_ROW } from './constants';
import { MeasuredView } from './measured-view';
import { Presence } from './presence';

/** A title that has less room than this is left out, such as beside large texts: it would be an empty capsule. */
const LEAST_TITLE = 60;

interface TopRowProps {
  shown: boolean;
  content: ChromeTopRecord;
  top: number;
  centre: SharedValue<number>;
}

/** One page's top bar: controls on both sides and a title in the middle of the screen. */
export function TopRow({ shown, content, top, centre }: TopRowProps) {
  const [leftWidth, setLeftWidth] = useState(0);
  const [rightWidth, setRightWidth] = useState(0);
  const [room, setRoom] = useState<number>();
  const [titleWidth, setTitleWidth] = useState(0);

  useEffect(() => {
    // Each title grows or shrinks from the width of the one before it. The first one has its own width at once.
    if (shown && titleWidth) centre.set(centre.get() ? withSpring(titleWidth, springs.size) : titleWidth);
  }, [shown, titleWidth, centre]);

  const padding = useLayoutClass() === 'regular' ? spacing.xl : spacing.lg;
  // The same on both sides: the title stands in the middle of the screen, however wide each side is.
  const inset = Math.max(leftWidth, rightWidth, CHROME_CONTROL) + padding + spacing.md;
  return (
    <Presence shown={shown} touchable glass style={StyleSheet.absoluteFill}>
      <ControlSurfaceContext value="glass">
        <ControlFrameContext value={CHROME_CONTROL}>
          <View style={[styles.row, { top, paddingHorizontal: padding }]}>
            <MeasuredView style={styles.side} onSize={({ width }) => setLeftWidth(width)}>
              {content.left}
            </MeasuredView>
            <MeasuredView
              style={[styles.middle, { left: inset, right: inset }]}
              onSize={({ width }) => setRoom(Math.round(width))}
            >
              {content.center && (room === undefined || room >= LEAST_TITLE) && (
                <CentreLane centre={centre} room={room} onWidth={setTitleWidth}>
                  {content.center}
                </CentreLane>
              )}
            </MeasuredView>
            <MeasuredView style={styles.side} onSize={({ width }) => setRightWidth(width)}>
              {content.right}
            </MeasuredView>
          </View>
        </ControlFrameContext>
      </ControlSurfaceContext>
    </Presence>
  );
}

const styles = StyleSheet.create({
  row: {
    position: 'absolute',
    left: 0,
    right: 0,
    height: CHROME_ROW,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    pointerEvents: 'box-none',
  },
  side: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm, pointerEvents: 'box-none' },
  middle: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'box-none',
  },
});
