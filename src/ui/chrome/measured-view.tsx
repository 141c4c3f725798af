import { useEffectEvent, useLayoutEffect, useRef } from 'react';
import { View, type ViewProps } from 'react-native';

import { measureAtOnce } from '@/device/measure-at-once';

import { useChromeStore } from './chrome-store';

interface MeasuredViewProps extends ViewProps {
  onSize: (size: { width: number; height: number }) => void;
}

/**
 * Tells its size before it is seen, at first and in a new style, so that nothing jumps to make room for it: `onLayout`
 * alone comes later. The client's first page does not wait for that.
 */
export function MeasuredView({ onSize, style, ...props }: MeasuredViewProps) {
  const view = useRef<View>(null);
  const tellAtOnce = useEffectEvent(() => {
    if (view.current && !useChromeStore.getState().opening) measureAtOnce(view.current, onSize);
  });
  useLayoutEffect(() => tellAtOnce(), [style]);
  return <View ref={view} style={style} onLayout={({ nativeEvent }) => onSize(nativeEvent.layout)} {...props} />;
}
