import { TAP_SLOP } from '@/ui/drag/lift-area';

/** A touch that begins within this time after a scroll was meant to stop the scroll, and presses nothing. */
export const SCROLL_END_GRACE_MS = 32;
export const ROW_PRESS_DELAY_MS = 150;

interface TouchPoint {
  /** Missing for presses with a mouse or a keyboard. */
  identifier?: string | number;
  pageX: number;
  pageY: number;
}

export type ScrollPressGuard = ReturnType<typeof createScrollPressGuard>;

/** Keeps touches that start, stop or follow a scroll from pressing what is under them. */
export function createScrollPressGuard(now = () => performance.now()) {
  const scrolling = new Set<string>();
  let lastScrollEnd = -Infinity;
  let touch: (TouchPoint & { interruptedScroll: boolean; cancelled: boolean }) | undefined;

  const cancelTouch = () => {
    if (touch) touch.cancelled = true;
  };
  const cancelDrifted = ({ pageX, pageY }: TouchPoint) => {
    if (touch && Math.hypot(pageX - touch.pageX, pageY - touch.pageY) > TAP_SLOP) cancelTouch();
  };

  return {
    startScroll(source: string) {
      scrolling.add(source);
      cancelTouch();
    },

    endScroll(source: string) {
      scrolling.delete(source);
      // A touch that has stopped the scroll presses nothing anyway. Whatever is touched after that is meant.
      lastScrollEnd = touch?.interruptedScroll ? -Infinity : now();
    },

    startTouch({ identifier, pageX, pageY }: TouchPoint) {
      const interruptedScroll = scrolling.size > 0;
      const cancelled = interruptedScroll || now() - lastScrollEnd < SCROLL_END_GRACE_MS;
      touch = { identifier, pageX, pageY, interruptedScroll, cancelled };
      lastScrollEnd = -Infinity;
    },

    moveTouch(event: TouchPoint) {
      if (event.identifier !== touch?.identifier) cancelTouch();
      cancelDrifted(event);
    },

    cancelTouch,

    reset() {
      scrolling.clear();
      lastScrollEnd = -Infinity;
      touch = undefined;
    },

    canPress(event: TouchPoint): boolean {
      if (event.identifier === undefined) return true;
      if (event.identifier !== touch?.identifier) return false;
      cancelDrifted(event);
      return !touch.cancelled && scrolling.size === 0;
    },
  };
}
