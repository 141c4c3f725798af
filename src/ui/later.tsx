import type { ReactNode } from 'react';

import { useSettled } from './use-settled';

/** For what shows nothing at first: it comes once the screen beneath it is drawn. */
export const Later = ({ children }: { children: ReactNode }) => (useSettled() ? children : null);
