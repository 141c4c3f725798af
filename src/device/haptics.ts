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

/** A device that can't vibrate is no reason to fail. */
export const playHaptic = (kind: keyof typeof haptics) => void haptics[kind]().catch(() => {});
