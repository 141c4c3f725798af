import {
  createContext,
  type CSSProperties,
  type FocusEvent,
  memo,
  type ReactNode,
  type Ref,
  startTransition,
  use,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useInsertionEffect,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
} from 'react';

import type { LongListRef } from './long-list';

type ListState = ReturnType<LongListRef['getState']>;

/** What the client asks of a list. */
interface ListHandle extends Pick<
  LongListRef,
  'anchorVisibleContent' | 'cancelScroll' | 'scrollToEnd' | 'scrollToKey'
> {
  getState: () => Pick<ListState, 'data' | 'distanceFromEnd' | 'indexByKey' | 'scroll' | 'sizeAtIndex'> & {
    elementAtIndex: (index: number) => Element | undefined;
  };
}

/** How a list stood when it was last looked at. */
interface Seen {
  /** The row at the top of the view, and how far it is from the start of the list. */
  row?: Element;
  place: number;
  /** The height of the room above the first row. */
  room: number;
  scrollTop: number;
  /** How far the list can be scrolled. */
  range: number;
  isNearEnd: boolean;
}

interface LongListProps<Item> {
  ref?: Ref<LongListRef>;
  data: Item[];
  keyExtractor: (item: Item) => string;
  renderItem: (props: { item: Item }) => ReactNode;
  estimatedItemSize: number;
  /** More than 0 when rows beyond the screen may be drawn. */
  drawDistance: number;
  maintainScrollAtEnd: boolean;
  maintainScrollAtEndThreshold: number;
  onReady: () => void;
  onLayout: (event: { nativeEvent: { layout: { width: number; height: number } } }) => void;
  onScroll: () => void;
  onItemSizeChanged?: () => void;
  onUserScroll: () => void;
  onStartReached?: () => void;
  onStartReachedThreshold: number;
  ListHeaderComponent?: ReactNode;
  style: CSSProperties;
  contentContainerStyle: CSSProperties;
}

/** After so many frames without a move, the list has come to rest. */
const REST_FRAMES = 5;

/**
 * So many rows above the reader are drawn ahead, and more only when half of them are left. With each one more, the browser has
 * more to do when the last row grows.
 */
const AHEAD = 100;

/**
 * In pixels, about twice what that many rows take. A row that comes in above gets its place from an empty room there, as the
 * browser's way after a turn of the mouse wheel would break off if the list had to be scrolled for it.
 */
const ROOM = 200_000;

/** In rows: so near to where more are drawn or loaded, a reader who has come to rest gets that room. */
const SOON = 20;

/** So long after the last change, the room may be made or taken away. */
const REST_MS = 200;

/** They lead to what was said before. */
const KEYS_BACK = ['ArrowUp', 'PageUp', 'Home'];

const CONTROL = 'button:enabled, a[href], [tabindex="0"]';

const ROW = { contain: 'content' };

const SettleContext = createContext(() => {});

const Row = memo(function Row({ item, draw }: { item: unknown; draw: (props: { item: never }) => ReactNode }) {
  return <div style={ROW}>{draw({ item: item as never })}</div>;
});

const topOf = (element: Element) => element.getBoundingClientRect().top;

/** The number of the first row that reaches below this place on the screen. */
function findRow(rows: HTMLCollection, y: number): number {
  let [from, to] = [0, rows.length - 1];
  while (from < to) {
    const middle = (from + to) >> 1;
    if (rows[middle].getBoundingClientRect().bottom > y) to = middle;
    else from = middle + 1;
  }
  return from;
}

/**
 * A list that opens at its end. A browser scrolls by itself through what is in the page, however busy the client is, so each
 * row stays there once it has been drawn. Those above the reader come one by one, and move nothing that is in view.
 */
export function LongList<Item>({ ref, ...props }: LongListProps<Item>) {
  const { data, keyExtractor, onStartReached } = props;
  const viewRef = useRef<HTMLDivElement>(null);
  const roomRef = useRef<HTMLDivElement>(null);
  const rowsRef = useRef<HTMLDivElement>(null);

  const indexes = useMemo(() => new Map(data.map((item, index) => [keyExtractor(item), index])), [data, keyExtractor]);
  const keyAt = (index: number) => keyExtractor(data[Math.max(0, index)]);
  const [firstKey, setFirstKey] = useState(() =>
    keyAt(data.length - 1 - Math.floor(innerHeight / props.estimatedItemSize)),
  );
  /** The first item that is drawn. */
  const first = indexes.get(firstKey) ?? 0;

  const [hasEnoughAbove, setEnoughAbove] = useState(false);
  const seen = useRef<Seen>({ place: 0, room: 0, scrollTop: 0, range: 0, isNearEnd: true });
  const restTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  /** The first item when older ones were asked for. */
  const asked = useRef<Item>(undefined);
  /** Ends the way that the list goes by itself. */
  const endWay = useRef<() => void>(undefined);

  const placeOf = (row: Element) => topOf(row) - topOf(viewRef.current!) + viewRef.current!.scrollTop;
  const rowAt = (index = -1) => rowsRef.current!.children[index - first] as HTMLElement | undefined;

  const setRoom = (height: number) => {
    roomRef.current!.style.height = `${height}px`;
    return height;
  };

  /** Whether rows may soon come in above. */
  const needsRoom = () => {
    const view = viewRef.current!;
    const above = findRow(rowsRef.current!.children, topOf(view));
    if (first > 0) return !hasEnoughAbove || above < AHEAD / 2 + SOON;
    if (above >= SOON || view.scrollTop - seen.current.room < view.clientHeight) return false;
    return Boolean(onStartReached || asked.current === data[0]);
  };

  /**
   * Keeps what is in view where it is, or the end in view, whatever has changed its size. `moment` tells that the browser is
   * about to go to the start, or that the list has come to rest.
   */
  const settle = (moment?: 'start' | 'rest') => {
    const view = viewRef.current;
    // At first the rows call this before React has set the refs of the list.
    if (!view) return;
    const { clientHeight } = view;
    if (!clientHeight) {
      // Another page covers the list: no more rows are drawn ahead.
      setEnoughAbove(true);
      return;
    }
    const last = seen.current;
    const { scrollTop: top } = view;
    const findRange = () => view.scrollHeight - clientHeight;
    let move = 0;
    // A turn whose prompt comes in with older ones gets a new row. What stands below is the same as before.
    if (last.row) move = last.row.isConnected ? placeOf(last.row) - last.place : findRange() - last.range;
    let { room } = last;
    // With another room, a bar that the reader holds would lead elsewhere.
    const isResting = moment === 'rest' && !view.matches(':active');
    // Nobody gets to see the room.
    if (moment === 'start') room = 0;
    else if (isResting) room = needsRoom() ? ROOM : 0;
    else if (room) room = top < room ? 0 : Math.max(0, room - move);
    if (room !== last.room) move += setRoom(room) - last.room;
    const range = findRange();
    // The reader may have gone back since.
    const isAtEnd = last.isNearEnd && top >= Math.min(last.scrollTop, range);
    if (isAtEnd && range !== last.range && props.maintainScrollAtEnd && !endWay.current) view.scrollTop = range;
    else if (move) view.scrollTop = top + move;
    clearTimeout(restTimer.current);
    if (!isResting) restTimer.current = setTimeout(() => latestSettle.current('rest'), REST_MS);
    const { scrollTop } = view;
    const { children } = rowsRef.current!;
    const above = findRow(children, topOf(view));
    const isEnough = above >= (hasEnoughAbove ? AHEAD / 2 : AHEAD);
    if (isEnough !== hasEnoughAbove) setEnoughAbove(isEnough);
    const row = children[above];
    // A reader who goes back, if only by a line, leaves the end.
    const reach = scrollTop - room < last.scrollTop - last.room ? 1 : props.maintainScrollAtEndThreshold * clientHeight;
    seen.current = { row, place: placeOf(row), room, scrollTop, range, isNearEnd: range - scrollTop <= reach };

    const isAtStart = first === 0 && scrollTop - room < props.onStartReachedThreshold * clientHeight;
    if (!isAtStart && onStartReached) asked.current = undefined;
    else if (onStartReached && asked.current !== data[0]) {
      asked.current = data[0];
      onStartReached();
    }
  };

  const latestSettle = useRef(settle);
  // A new row has the list settle before the list's own layout effects run.
  useInsertionEffect(() => {
    latestSettle.current = settle;
  });
  const [settleNow] = useState(() => () => latestSettle.current());

  const isOpen = useRef(false);
  const open = useEffectEvent(() => {
    if (isOpen.current) return;
    const view = viewRef.current!;
    if (first > 0 && view.clientHeight && view.scrollHeight <= view.clientHeight) {
      // The screen has room for more.
      setFirstKey(keyAt(2 * first - data.length));
      return;
    }
    isOpen.current = true;
    if (first > 0) seen.current.room = setRoom(ROOM);
    view.scrollTop = view.scrollHeight;
    props.onReady();
  });
  useLayoutEffect(() => open(), [first]);

  // At once, as a tap may come before the next frame.
  useLayoutEffect(settleNow, [settleNow, first, onStartReached]);

  const takeOver = (goesBack = true) => {
    const view = viewRef.current!;
    // The browser would go on to the end of the way, and ignore a user who wants to go back until then.
    if (endWay.current && goesBack) view.scrollTo({ top: view.scrollTop, behavior: 'instant' });
    endWay.current?.();
    props.onUserScroll();
  };
  const noteKey = useEffectEvent(({ key, metaKey, target }: KeyboardEvent) => {
    // After a click into a text, the keys scroll the list although nothing in it has the focus.
    if (target !== document.body && !viewRef.current!.contains(target as Node)) return;
    const goesBack = KEYS_BACK.includes(key);
    takeOver(goesBack);
    if (key === 'Home' || (metaKey && goesBack)) settle('start');
  });
  useEffect(() => {
    const listener = (event: KeyboardEvent) => noteKey(event);
    addEventListener('keydown', listener);
    return () => removeEventListener('keydown', listener);
  }, []);

  const noteSizes = useEffectEvent(() => {
    const { clientWidth: width, clientHeight: height } = viewRef.current!;
    settle();
    props.onLayout({ nativeEvent: { layout: { width, height } } });
    props.onItemSizeChanged?.();
  });
  useLayoutEffect(() => {
    // The browser tells of new sizes before it shows them.
    const observer = new ResizeObserver(() => noteSizes());
    observer.observe(viewRef.current!);
    observer.observe(rowsRef.current!);
    return () => {
      observer.disconnect();
      endWay.current?.();
    };
  }, []);

  const drawsMore = first > 0 && props.drawDistance > 0 && !hasEnoughAbove;
  const drawNext = useEffectEvent(() => startTransition(() => setFirstKey(keyAt(first - 1))));
  useEffect(() => {
    if (!drawsMore) return;
    let frame = 0;
    const next = () => {
      // A row that came in above would stop the list on its way.
      if (endWay.current) frame = requestAnimationFrame(next);
      else drawNext();
    };
    next();
    return () => cancelAnimationFrame(frame);
  }, [drawsMore, first]);

  /** Goes to a place that may move meanwhile. */
  const goTo = (findPlace: () => number, isAnimated = true) => {
    endWay.current?.();
    const behavior = isAnimated && !matchMedia('(prefers-reduced-motion: reduce)').matches ? 'smooth' : 'instant';
    return new Promise<void>((resolve) => {
      const view = viewRef.current!;
      let [frame, rested, last] = [0, REST_FRAMES, view.scrollTop];
      const end = () => {
        cancelAnimationFrame(frame);
        endWay.current = undefined;
        resolve();
      };
      const step = () => {
        const { scrollTop, scrollHeight, clientHeight } = view;
        const top = Math.max(0, Math.min(findPlace(), scrollHeight - clientHeight));
        if (Math.abs(top - scrollTop) <= 1) return end();
        rested = scrollTop === last ? rested + 1 : 0;
        last = scrollTop;
        if (rested > REST_FRAMES) {
          rested = 0;
          view.scrollTo({ top, behavior });
          settle();
        }
        frame = requestAnimationFrame(step);
      };
      endWay.current = end;
      step();
    });
  };

  useImperativeHandle(ref, () => {
    const handle: ListHandle = {
      getState: () => ({
        data,
        scroll: seen.current.scrollTop - seen.current.room,
        distanceFromEnd: seen.current.range - seen.current.scrollTop,
        indexByKey: (key) => indexes.get(key),
        elementAtIndex: rowAt,
        sizeAtIndex: (index) => rowAt(index)!.offsetHeight,
      }),
      anchorVisibleContent: () => {
        const { children } = rowsRef.current!;
        const index = findRow(children, topOf(viewRef.current!));
        return { key: keyAt(first + index), offset: topOf(viewRef.current!) - topOf(children[index]) };
      },
      cancelScroll: () => endWay.current?.(),
      scrollToEnd: (options) => goTo(() => Infinity, options?.animated),
      scrollToKey: async ({ key, viewOffset = 0, animated }) => {
        const row = rowAt(indexes.get(key));
        if (row) await goTo(() => placeOf(row) - viewOffset, animated);
      },
    };
    return handle as LongListRef;
  });

  /**
   * From outside, the Tab key leads to the first control of all rows or to the last one, however far away that is. The reader
   * stays, and the first control in view gets the focus.
   */
  const keepInView = ({ relatedTarget }: FocusEvent) => {
    const view = viewRef.current!;
    const { scrollTop } = seen.current;
    if (view.contains(relatedTarget) || Math.abs(view.scrollTop - scrollTop) < view.clientHeight) return;
    view.scrollTop = scrollTop;
    const controls = Array.from(view.querySelectorAll<HTMLElement>(CONTROL));
    controls.find((control) => control.getBoundingClientRect().bottom > topOf(view))?.focus();
  };

  return (
    <div
      ref={viewRef}
      style={{ overflowX: 'hidden', overflowY: 'auto', overflowAnchor: 'none', ...props.style }}
      onScroll={() => {
        settle();
        props.onScroll();
      }}
      onWheel={({ deltaY }) => takeOver(deltaY < 0)}
      onTouchMove={() => takeOver()}
      onFocus={keepInView}
      // The bar beside the list.
      onPointerDown={({ target, currentTarget }) => target === currentTarget && takeOver()}
    >
      <div style={props.contentContainerStyle}>
        <div ref={roomRef} />
        {props.ListHeaderComponent}
        <SettleContext value={settleNow}>
          <div ref={rowsRef}>
            {data.slice(first).map((item) => (
              <Row key={keyExtractor(item)} item={item} draw={props.renderItem} />
            ))}
          </div>
        </SettleContext>
      </div>
    </div>
  );
}

/** For what changes its height: the list takes that in at once, and not only with the next frame. */
export const useSyncLayout = () => use(SettleContext);

/** What is in the page costs nothing while the list flies past. */
export const useAdaptiveRender = () => 'normal' as const;
