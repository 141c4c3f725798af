/** A browser has gestures of its own at its edges, and a scroll bar. */
export const EdgeSwipe = (_props: { onSwipe: () => void }) => null;
