import { useEffect, useState } from 'react';

import { onKeyboardChange } from '@/device/keyboard/keyboard';

/** How much of the window, from its bottom edge, the software keyboard covers. */
export function useKeyboardHeight() {
  const [height, setHeight] = useState(0);
  useEffect(() => onKeyboardChange(setHeight), []);
  return height;
}
