import {
  ImpactFeedbackStyle,
  impactAsync,
  NotificationFeedbackType,
  notificationAsync,
  selectionAsync,
} from 'expo-haptics';

const haptics = {
  selection: selectionAsync,
  light: () => impactAsync(ImpactFeedbackStyle.Light),
  medium: () => impactAsync(ImpactFeedbackStyle.Medium),
  success: () => notificationAsync(NotificationFeedbackType.Success),
};

/** Vibrates shortly. If the device can't, nothing happens. */
export const playHaptic = (kind: keyof typeof haptics) => void haptics[kind]().catch(() => {});
