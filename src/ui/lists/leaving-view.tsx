import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { outOfReach } from '@/device/out-of-reach';

interface LeavingViewProps {
  /** The server is removing what the view shows, such as an invitation. */
  leaving: boolean;
  children: ReactNode;
}

/** Stands around something in a list. On its way out it is faint, and neither a finger nor a key can press it again. */
export const LeavingView = ({ leaving, children }: LeavingViewProps) => (
  <View {...outOfReach(leaving)} style={leaving && styles.leaving}>
    {children}
  </View>
);

const styles = StyleSheet.create({ leaving: { opacity: 0.5, pointerEvents: 'none' } });
