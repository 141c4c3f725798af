import { useEffect, useState } from 'react';

import { isKeyboardShown, onKeyboardChange } from '@/device/keyboard/keyboard';

/** Whether the software keyboard is up; it counts as such once it has come to rest. */
export function useKeyboardShown() {
  const [shown, setShown] = useState(isKeyboardShown);
  useEffect(() => onKeyboardChange((height) => setShown(height > 0)), []);
  return shown;
}
