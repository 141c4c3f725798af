import { View } from 'react-native';
import { createCSSAnimatedComponent, type default as Animated, linear } from 'react-native-reanimated';

/**
 * A view that changes from one style to the next in an animation. It can do nothing else, so it costs less than other
 * animated views.
 */
export const TransitionView = createCSSAnimatedComponent(View) as unknown as typeof Animated.View;

/** Tells how a property of the style changes. `curve` holds the progress from 0 to 1 at equal steps of time. */
export const transition = (property: 'transform' | 'opacity', duration: number, curve?: number[]) => ({
  transitionProperty: property,
  transitionDuration: duration,
  transitionTimingFunction: curve ? linear(...curve) : ('ease-in-out' as const),
});

/** Lets a view fade in, after a delay if one is given. */
export const fadesIn = (duration: number, delay = 0) => ({
  animationName: { from: { opacity: 0 }, to: { opacity: 1 } },
  animationDuration: duration,
  animationDelay: delay,
  animationFillMode: 'backwards' as const,
});
