import { LegendList, type LegendListProps, type LegendListRef } from '@legendapp/list/react-native';
import type { ReactNode, RefAttributes } from 'react';

type ListState = ReturnType<LegendListRef['getState']>;

/** What the client asks of a list. The library's can do more, and a browser's can't. */
export interface LongListRef extends Pick<
  LegendListRef,
  'anchorVisibleContent' | 'cancelScroll' | 'scrollToEnd' | 'scrollToKey'
> {
  getState: () => Pick<ListState, 'data' | 'distanceFromEnd' | 'indexByKey' | 'scroll' | 'sizeAtIndex'> & {
    /** In a browser this is an `Element`. */
    elementAtIndex: (index: number) => unknown;
  };
}

export const LongList = LegendList as <Item>(props: LegendListProps<Item> & RefAttributes<LongListRef>) => ReactNode;

export { useAdaptiveRender, useSyncLayout } from '@legendapp/list/react-native';
