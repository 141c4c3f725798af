import { useEffect, useState } from 'react';

import { onKeyboardChange } from '@/device/keyboard';

export function useKeyboardHeight() {
  const [height, setHeight] = useState(0);
  useEffect(() => onKeyboardChange(setHeight), []);
  return height;
}
