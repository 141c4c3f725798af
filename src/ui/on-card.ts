import { createContext, useContext } from 'react';

/** Whether the content stands on a grouped card. */
export const OnCardContext = createContext(false);
export const useOnCard = () => useContext(OnCardContext);
