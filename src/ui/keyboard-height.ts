import { useRestingKeyboard } from '@/device/keyboard/keyboard';

/**
 * How much of the window, from its bottom edge, the software keyboard covers once it has come to rest. A web page gets its room by
 * this, and so is laid out only once.
 */
export const useKeyboardHeight = () => useRestingKeyboard();
