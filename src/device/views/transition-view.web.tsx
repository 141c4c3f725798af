import { StyleSheet, View, type ViewStyle } from 'react-native';

import type * as device from './transition-view';

// The browser moves any view by itself, so this one costs no more than others.
export const TransitionView = View as unknown as typeof device.TransitionView;

const styleOf = (style: object) => StyleSheet.create({ style: style as ViewStyle }).style;

export const transition = (property: string, duration: number, curve?: number[]) =>
  styleOf({
    transitionProperty: property,
    transitionDuration: `${duration}ms`,
    transitionTimingFunction: curve ? `linear(${curve.join()})` : 'ease-in-out',
  });

export const fadesIn = (duration: number, delay = 0) =>
  styleOf({
    animationKeyframes: { from: { opacity: 0 }, to: { opacity: 1 } },
    animationDuration: `${duration}ms`,
    animationDelay: `${delay}ms`,
    animationFillMode: 'backwards',
  });
