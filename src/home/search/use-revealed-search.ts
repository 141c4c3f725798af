/** The search row that comes out above the lists, and goes away when it is not used. */
export interface RevealedSearch {
  shown: boolean;
  focused: boolean;
  /** The input is to take the focus. */
  focusRequested: boolean;
  setFocused: (focused: boolean) => void;
  /** Tells how far the page on screen is scrolled. */
  trackScroll: (offset: number) => void;
  reveal: () => void;
  hide: () => void;
}
