import { StyleSheet, View, type ViewStyle } from 'react-native';

import type * as device from './transition-view';

// A browser can animate any view, so an ordinary one will do.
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
