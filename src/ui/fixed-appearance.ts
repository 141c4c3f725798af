import { createContext } from 'react';

/** Stands around what looks the same in both appearances, such as a photo on black. */
export const FixedAppearanceContext = createContext<'light' | 'dark' | undefined>(undefined);
