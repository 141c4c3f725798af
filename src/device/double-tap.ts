import { createContext, use, useId, useRef } from 'react';
import type { GestureResponderEvent } from 'react-native';

/** For so long after a press, another one may be the second tap of a double tap. */
export const DOUBLE_TAP_MS = 600;
/** The same where the user expects the next control in the place of the last. */
const SERIES_TAP_MS = 300;
/** Half of what a finger covers. */
const SAME_PLACE = 22;

interface Press {
  control: unknown;
  series?: string;
  at: number;
  x: number;
  y: number;
}

export interface PressEvent {
  /** In a browser, when the finger did it. On a phone, when the client heard of it. */
  timeStamp: number;
  nativeEvent: Pick<GestureResponderEvent['nativeEvent'], 'pageX' | 'pageY'> & { detail?: number; timestamp?: number };
}

/** A busy phone hears late of a tap, and soon after of the next. */
const timeOf = ({ timeStamp, nativeEvent }: PressEvent) => nativeEvent.timestamp ?? timeStamp;

let last: Press | undefined;

/**
 * Whether a press is meant for the control that it hits. The second tap of a double tap hits whatever has just taken the
 * place of the first one's control, and nobody can have seen that when the finger came down.
 */
export function isMeant(control: unknown, event?: PressEvent, downAt?: number, series?: string): boolean {
  // Keys and screen readers press at no place. A browser makes clicks of it that count no presses.
  if (event?.nativeEvent.pageX === undefined || event.nativeEvent.detail === 0) return true;
  const at = timeOf(event);
  const press = { control, series, at, x: event.nativeEvent.pageX, y: event.nativeEvent.pageY };
  const window = series !== undefined && series === last?.series ? SERIES_TAP_MS : DOUBLE_TAP_MS;
  const isSecondTap =
    last &&
    last.control !== control &&
    // The clock may have been set back since.
    Math.abs((downAt ?? at) - last.at) < window &&
    Math.hypot(press.x - last.x, press.y - last.y) < SAME_PLACE;
  if (!isSecondTap) last = press;
  return !isSecondTap;
}

/** What the controls inside are about. For something else they are others, though they keep their place and the focus. */
export const SubjectContext = createContext<string | number>('');

/**
 * Names what the controls inside do to one thing after another, such as the chips of a row, which slide together when one is
 * taken away: quick taps go on from one to the next, and only a double tap takes away no second one.
 */
export const SeriesContext = createContext<string | undefined>(undefined);

/** Lets an action of a control run only by presses that are meant for it. One that has got another name is another one. */
export function useMeantPress(name?: string) {
  const control = [useId(), use(SubjectContext), name].join();
  const series = use(SeriesContext);
  const downAt = useRef<number>(undefined);
  return {
    /** For a control that hears when a finger comes down: the finger may rest there for a while. */
    noteTouch: (event: PressEvent) => void (downAt.current = timeOf(event)),
    ifMeant:
      <Event extends PressEvent>(action: (event: Event) => unknown) =>
      (event: Event) => {
        if (isMeant(control, event, downAt.current, series)) action(event);
      },
  };
}
