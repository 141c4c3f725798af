import type { NativeScrollEvent, NativeSyntheticEvent, ScrollViewProps } from 'react-native';

type OnSettled = (event: NativeSyntheticEvent<NativeScrollEvent>) => void;

/** The properties of a scroll view that tells where it has come to rest. */
export const useSettledScroll = (onSettled: OnSettled): ScrollViewProps => ({ onMomentumScrollEnd: onSettled });
