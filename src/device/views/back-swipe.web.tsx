/** A browser has gestures of its own at its edges. */
export const BackSwipe = (_props: { onBegin: () => void; onEnd: (isBack: boolean) => void }) => null;
