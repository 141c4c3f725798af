import { useEffectEvent, useLayoutEffect, useRef } from 'react';
import { View, type ViewProps } from 'react-native';

import { measureAtOnce } from '@/device/measure-at-once';

import { useChromeStore } from './chrome-store';

interface MeasuredViewProps extends ViewProps {
  onSize: (size: { width: number; height: number }) => void;
}

/**
 * A view that tells its size before the user sees it, at first and with each new style: `onLayout` comes only after
 * that, and what makes room for the view would jump. On the client's first page `onLayout` has to do, since measuring
 * would hold the page up.
 */
export function MeasuredView({ onSize, style, ...props }: MeasuredViewProps) {
  const view = useRef<View>(null);
  const tellAtOnce = useEffectEvent(() => {
    if (view.current && !useChromeStore.getState().opening) measureAtOnce(view.current, onSize);
  });
  useLayoutEffect(() => tellAtOnce(), [style]);
  return <View ref={view} style={style} onLayout={({ nativeEvent }) => onSize(nativeEvent.layout)} {...props} />;
}
