import { View } from 'react-native';
import { createCSSAnimatedComponent, type default as Animated, linear } from 'react-native-reanimated';

/** A view that can go from one style to the next by itself. It can do nothing else, and so costs less than others. */
export const TransitionView = createCSSAnimatedComponent(View) as unknown as typeof Animated.View;

/** How a property of the style changes: `curve` tells the way that is done, from 0 to 1, at equal steps of time. */
export const transition = (property: 'transform' | 'opacity', duration: number, curve?: number[]) => ({
  transitionProperty: property,
  transitionDuration: duration,
  transitionTimingFunction: curve ? linear(...curve) : ('ease-in-out' as const),
});

/** Lets a view come out of nothing, after a delay if it is to wait. */
export const fadesIn = (duration: number, delay = 0) => ({
  animationName: { from: { opacity: 0 }, to: { opacity: 1 } },
  animationDuration: duration,
  animationDelay: delay,
  animationFillMode: 'backwards' as const,
});
