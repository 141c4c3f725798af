import { useKeyboardHeight } from '@/device/keyboard/keyboard';

/** Whether the software keyboard covers the lower part of the window; it counts as such once it has come to rest. */
export const useKeyboardShown = () => useKeyboardHeight((height) => height > 0);
