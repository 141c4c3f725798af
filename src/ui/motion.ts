import { Easing, FadeIn, FadeOut, LinearTransition, withSpring, withTiming } from 'react-native-reanimated';

import { viewTransition } from '@/device/view-transition';

import { FADE_IN_MS, FADE_OUT_MS, springs } from './springs';

export const CHROME_TRANSITION = { duration: 220, easing: Easing.bezier(0.42, 0, 0.58, 1) };

export const fadeIn = FadeIn.duration(FADE_IN_MS);
export const fadeOut = FadeOut.duration(FADE_OUT_MS);

/** Lets siblings glide when a row comes or goes. */
export const layoutSpring = LinearTransition.springify()
  .mass(springs.size.mass)
  .stiffness(springs.size.stiffness)
  .damping(springs.size.damping);

export type MotionDirection = 'fade' | 'forward' | 'back' | 'up' | 'down' | 'zoom';

const SHIFT = 28;
const ZOOM = 0.6;

const entryStarts: Record<MotionDirection, { x: number; y: number; scale: number }> = {
  fade: { x: 0, y: 0, scale: 1 },
  forward: { x: SHIFT, y: 0, scale: 1 },
  back: { x: -SHIFT, y: 0, scale: 1 },
  up: { x: 0, y: SHIFT, scale: 1 },
  down: { x: 0, y: -SHIFT, scale: 1 },
  zoom: { x: 0, y: 0, scale: ZOOM },
};

/** Makes each direction's transition once, so that redrawing hands the toolkit the same one again. */
function oncePerDirection<Transition>(make: (direction: MotionDirection) => Transition) {
  const made = new Map<MotionDirection, Transition>();
  return (direction: MotionDirection = 'fade') => {
    const transition = made.get(direction) ?? make(direction);
    made.set(direction, transition);
    return transition;
  };
}

export const switchIn = oncePerDirection((direction) => {
  const { x, y, scale } = entryStarts[direction];
  const { card } = springs;
  return viewTransition(() => {
    'worklet';
    return {
      initialValues: { opacity: 0, transform: [{ translateX: x }, { translateY: y }, { scale }] },
      animations: {
        opacity: withTiming(1, { duration: FADE_IN_MS }),
        transform: [
          { translateX: withSpring(0, card) },
          { translateY: withSpring(0, card) },
          { scale: withSpring(1, card) },
        ],
      },
    };
  });
});

export const switchOut = oncePerDirection((direction) => {
  const scale = direction === 'zoom' ? ZOOM : 0.98;
  return viewTransition(() => {
    'worklet';
    return {
      initialValues: { opacity: 1, transform: [{ scale: 1 }] },
      animations: {
        opacity: withTiming(0, { duration: FADE_OUT_MS, easing: Easing.in(Easing.quad) }),
        transform: [{ scale: withTiming(scale, { duration: FADE_OUT_MS }) }],
      },
    };
  });
});
