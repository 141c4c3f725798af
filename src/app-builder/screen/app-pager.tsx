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
  const isOpen = useRef(false);
  const settles = useSettledScroll(({ nativeEvent }) =>
    onPageChange(Math.round(nativeEvent.contentOffset.x / width) ? 1 : 0),
  );
  const goToPage = (animated: boolean) => pager.current?.scrollTo({ x: page * width, animated });

  useEffect(() => {
    if (isOpen.current) pager.current?.scrollTo({ x: page * width, animated: true });
  }, [page, width]);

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
          if (!isOpen.current) goToPage(false);
          isOpen.current = true;
        }}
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
