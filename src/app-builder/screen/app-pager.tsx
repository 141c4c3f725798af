import { type ReactNode, useEffect, useRef } from 'react';
import { ScrollView, type StyleProp, View, type ViewStyle } from 'react-native';
import { type ComposedGesture, GestureDetector } from 'react-native-gesture-handler';

import { outOfReach } from '@/device/out-of-reach';
import { useSettledScroll } from '@/device/scrolling/settled-scroll';
import { ColumnWidthProvider, useColumnWidth } from '@/ui/layout';

interface AppPagerProps {
  /** 0, the chat, or 1, the preview. */
  page: number;
  onPageChange: (page: number) => void;
  /** Both are in view, with the chat in a column of this width. */
  chatWidth?: number;
  chatStyle?: StyleProp<ViewStyle>;
  gesture: ComposedGesture;
  chat: ReactNode;
  preview: ReactNode;
}

/**
 * The chat and the preview, as two pages or side by side. Both stay at work while the other one is in view, and the app goes on
 * when a device is unfolded: its page would begin anew in another place.
 */
export function AppPager({ page, onPageChange, chatWidth, chatStyle, gesture, chat, preview }: AppPagerProps) {
  const width = useColumnWidth();
  const pager = useRef<ScrollView>(null);
  /** The page at which the pager stands or to which it goes, and their width; nothing before it is laid out. */
  const goal = useRef<{ index: number; width: number }>(undefined);
  /** A press has sent it there, and it has not arrived. */
  const isSent = useRef(false);
  const isSideBySide = chatWidth !== undefined;
  const index = isSideBySide ? 0 : page;
  const goTo = (animated: boolean) => pager.current?.scrollTo({ x: index * width, animated });

  useEffect(() => {
    if (!goal.current) return;
    // Pages of another width are those of a device that was turned or folded, and there was no press.
    isSent.current = goal.current.index !== index && goal.current.width === width;
    goal.current = { index, width };
    pager.current?.scrollTo({ x: index * width, animated: isSent.current });
  }, [index, width]);

  const settles = useSettledScroll(({ nativeEvent }) => {
    if (isSideBySide) return;
    const found = Math.round(nativeEvent.contentOffset.x / width) ? 1 : 0;
    // A slow device pauses on the way.
    if (isSent.current && found !== page) return goTo(true);
    isSent.current = false;
    if (found === page) return;
    goal.current = { index: found, width };
    onPageChange(found);
  });

  return (
    <GestureDetector gesture={gesture}>
      <ScrollView
        ref={pager}
        horizontal
        pagingEnabled
        bounces={false}
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        // The web page has the touches of its own page.
        scrollEnabled={page === 0}
        onLayout={() => {
          if (goal.current) return;
          goal.current = { index, width };
          goTo(false);
        }}
        onScrollBeginDrag={() => (isSent.current = false)}
        {...settles}
      >
        {[chat, preview].map((content, place) => {
          const ownWidth = isSideBySide ? [chatWidth, width - chatWidth][place] : width;
          return (
            <View
              key={place}
              {...outOfReach(!isSideBySide && place !== page)}
              style={[{ width: ownWidth, height: '100%' }, place === 0 && chatStyle]}
            >
              <ColumnWidthProvider value={ownWidth}>{content}</ColumnWidthProvider>
            </View>
          );
        })}
      </ScrollView>
    </GestureDetector>
  );
}
