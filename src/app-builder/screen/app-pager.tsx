import { type ReactNode, useEffect, useRef } from 'react';
import { ScrollView, View } from 'react-native';
import { type ComposedGesture, GestureDetector } from 'react-native-gesture-handler';

import { outOfReach } from '@/device/out-of-reach';
import { useSettledScroll } from '@/device/scrolling/settled-scroll';
import { useColumnWidth } from '@/ui/layout';

interface AppPagerProps {
  /** 0, the chat, or 1, the preview. */
  page: number;
  onPageChange: (page: number) => void;
  gesture: ComposedGesture;
  chat: ReactNode;
  preview: ReactNode;
}

/** The chat and the preview as two pages. Both stay at work while the other one is in view. */
export function AppPager({ page, onPageChange, gesture, chat, preview }: AppPagerProps) {
  const width = useColumnWidth();
  const pager = useRef<ScrollView>(null);
  /** Where the pager stands or goes to; nothing before it is laid out. */
  const goal = useRef<number>(undefined);
  /** A press has sent it there, and it has not arrived. */
  const isSent = useRef(false);
  const goTo = (animated: boolean) => pager.current?.scrollTo({ x: page * width, animated });

  useEffect(() => {
    if (goal.current === undefined) return;
    const isElsewhere = goal.current !== page;
    isSent.current = isElsewhere;
    goal.current = page;
    pager.current?.scrollTo({ x: page * width, animated: isElsewhere });
  }, [page, width]);

  const settles = useSettledScroll(({ nativeEvent }) => {
    const found = Math.round(nativeEvent.contentOffset.x / width) ? 1 : 0;
    // A slow device pauses on the way.
    if (isSent.current && found !== page) return goTo(true);
    isSent.current = false;
    if (found === page) return;
    goal.current = found;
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
          if (goal.current !== undefined) return;
          goal.current = page;
          goTo(false);
        }}
        onScrollBeginDrag={() => (isSent.current = false)}
        {...settles}
      >
        {[chat, preview].map((content, index) => (
          <View key={index} {...outOfReach(index !== page)} style={{ width, height: '100%' }}>
            {content}
          </View>
        ))}
      </ScrollView>
    </GestureDetector>
  );
}
