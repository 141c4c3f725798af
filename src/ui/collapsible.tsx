import { type ReactNode, useEffect, useRef, useState } from 'react';
import type { LayoutChangeEvent, StyleProp, ViewStyle } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

import { springs } from './springs';

interface CollapsibleProps {
  open: boolean;
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** Grows to the height of its children and shrinks to nothing; once closed, they are gone. */
export function Collapsible(props: CollapsibleProps) {
  const { open } = props;
  const [startsOpen] = useState(open);
  // Most sections are never opened, so their animation is set up only when they open for the first time.
  const [wasOpened, setWasOpened] = useState(open);
  if (open && !wasOpened) setWasOpened(true);
  return wasOpened && <Fold {...props} startsOpen={startsOpen} />;
}

function Fold({ open, startsOpen, children, style }: CollapsibleProps & { startsOpen: boolean }) {
  // The section may be opened again before the client hears that the closing animation has ended, which removes the
  // children. They are put back then, before anybody can see that they were gone.
  const [mounted, setMounted] = useState(open);
  if (open && !mounted) setMounted(true);

  const progress = useSharedValue(startsOpen ? 1 : 0);
  const height = useSharedValue(0);
  const lastHeight = useRef(0);
  const awaitsHeight = useRef(false);

  useEffect(() => {
    if (!mounted) return;
    awaitsHeight.current = open && lastHeight.current === 0;
    if (awaitsHeight.current) return;
    const ended = (finished?: boolean) => {
      'worklet';
      if (finished && !open) scheduleOnRN(setMounted, false);
    };
    progress.set(withSpring(open ? 1 : 0, springs.size, ended));
  }, [open, mounted, progress]);

  const measure = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    if (!open) return;
    lastHeight.current = layout.height;
    height.set(layout.height);
    if (!awaitsHeight.current) return;
    awaitsHeight.current = false;
    progress.set(withSpring(1, springs.size));
  };

  const clip = useAnimatedStyle(() => {
    const shown = progress.get();
    return shown < 1 ? { height: height.get() * shown, opacity: shown } : { height: 'auto', opacity: 1 };
  });
  // Out of the flow the content keeps its natural height, so it can be measured while the clip moves.
  const place = useAnimatedStyle(() => ({ position: progress.get() < 1 ? 'absolute' : 'relative' }));

  if (!mounted) return null;
  return (
    <Animated.View style={[{ overflow: 'hidden' }, style, clip]}>
      <Animated.View onLayout={measure} style={[{ top: 0, left: 0, right: 0 }, place]}>
        {children}
      </Animated.View>
    </Animated.View>
  );
}
