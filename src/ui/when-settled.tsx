import type { ReactNode } from 'react';

import { useSettled } from './use-settled';

/**
 * Holds back children that show nothing at first, such as closed sheets. They are loaded and drawn once the screen is
 * there.
 */
export const WhenSettled = ({ children }: { children: () => ReactNode }) => (useSettled() ? children() : null);
