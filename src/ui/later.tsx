import type { ReactNode } from 'react';

import { useSettled } from './use-settled';

/** For what shows nothing at first: it is loaded and drawn once the screen beneath it stands. */
export const Later = ({ children }: { children: () => ReactNode }) => (useSettled() ? children() : null);
