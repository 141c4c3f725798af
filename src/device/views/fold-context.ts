import { createContext } from 'react';

/** Hears of each section inside that the user opens or closes, before its height changes. */
export const FoldContext = createContext((_opens: boolean) => {});
