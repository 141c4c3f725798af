import { createContext, useContext } from 'react';

interface PageContext {
  id?: string;
  backgroundColor?: string;
}

/** The page around a screen's content. It is empty outside of screens and inside declared bars. */
export const ChromePageContext = createContext<PageContext>({});

export const useChromePageId = () => useContext(ChromePageContext).id;
