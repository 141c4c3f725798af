/*
 * Translates touch, pointer, wheel and key events into calls on the tour's controller. Touch and
 * pointer events take separate ways that meet in down, move and up, where screen pixels become
 * pixels of the design. Times come from performance.now(), the clock that the controller itself
 * compares them with.
 */
import type { TourController } from './controller';

/**
 * Pixels for one line, for wheels that count in lines: a delta of 3 becomes 48.
 */
const LINE = 16;

/** Hears fingers, pointers, the wheel and keys over the tour. Gives back what ends it. */
export function listen(region: HTMLElement, tour: TourController, scale: () => number): () => void {
  const ended = new AbortController();
  const { signal } = ended;
  // Else the browser takes a touch for its own, and tells nothing of the rest.
  const early = { signal, capture: true, passive: false };
  const hasTouch = 'ontouchstart' in window;

  // The touch listeners sit on the document, where the target of an event from a shadow root is
  // only its host. The composed path still names the nodes inside an open one.
  const isOnButton = (event: Event) => event.composedPath().some((one) => one instanceof HTMLButtonElement);
  const isOnTour = (event: Event) => event.composedPath().includes(region);
  const follow = (follows: boolean) => region.classList.toggle('grabbed', follows);

  function down(id: number, x: number, y: number) {
    // The scale is asked for at each event, since the layout may have changed. At a scale of 0.5,
    // ten pixels of the screen are twenty of the design.
    tour.pointerDown(id, x / scale(), y / scale(), performance.now());
  }
  function move(id: number, x: number, y: number) {
    if (tour.pointerMove(id, x / scale(), y / scale(), performance.now())) follow(true);
  }
  function up(id: number, x: number, isCancelled: boolean) {
    follow(false);
    tour.pointerUp(id, x / scale(), performance.now(), isCancelled);
  }

  let finger: number | undefined;
  // Events of other fingers give undefined here and are passed over.
  const fingerOf = (event: TouchEvent) =>
    Array.from(event.changedTouches).find(({ identifier }) => identifier === finger);

  function touchStart(event: TouchEvent) {
    if (!isOnTour(event) || isOnButton(event)) return;
    // This also holds back the click and focus that would follow, which is why buttons are left
    // out above and the region is focused by hand below.
    event.preventDefault();
    // A further finger is kept from the browser but does not replace the one being followed.
    if (event.touches.length > 1) return;
    const [touch] = event.changedTouches;
    finger = touch.identifier;
    down(finger, touch.clientX, touch.clientY);
    region.focus({ preventScroll: true });
  }
  function touchMove(event: TouchEvent) {
    const touch = fingerOf(event);
    if (!touch) return;
    event.preventDefault();
    move(touch.identifier, touch.clientX, touch.clientY);
  }
  function touchEnd(event: TouchEvent) {
    const touch = fingerOf(event);
    if (!touch) return;
    if (event.cancelable) event.preventDefault();
    finger = undefined;
    up(touch.identifier, touch.clientX, event.type === 'touchcancel');
  }
  if (hasTouch) {
    document.addEventListener('touchstart', touchStart, early);
    document.addEventListener('touchmove', touchMove, early);
    document.addEventListener('touchend', touchEnd, early);
    document.addEventListener('touchcancel', touchEnd, early);
  }

  // Where touch events exist, a finger is heard through them alone, else it would count twice. A
  // mouse or pen still comes this way.
  const isMine = (event: PointerEvent) => !hasTouch || event.pointerType !== 'touch';
  function pointerDown(event: PointerEvent) {
    if (!isMine(event) || event.button !== 0 || isOnButton(event)) return;
    // With the capture, moves and the release reach the region even when the pointer has left it.
    region.setPointerCapture(event.pointerId);
    down(event.pointerId, event.clientX, event.clientY);
  }
  region.addEventListener('pointerdown', pointerDown, { signal });
  region.addEventListener(
    'pointermove',
    (event) => isMine(event) && move(event.pointerId, event.clientX, event.clientY),
    { signal },
  );
  // A release whose press was never passed on, such as one on a button, is ignored by the
  // controller because no swipe has its id.
  for (const type of ['pointerup', 'pointercancel'] as const) {
    region.addEventListener(
      type,
      (event) => isMine(event) && up(event.pointerId, event.clientX, type === 'pointercancel'),
      { signal },
    );
  }

  function wheel(event: WheelEvent) {
    event.preventDefault();
    // The stronger direction counts, so sideways and upright wheels both turn cards: 3 across and
    // -40 down gives -40.
    const delta = Math.abs(event.deltaX) > Math.abs(event.deltaY) ? event.deltaX : event.deltaY;
    const unit = { [WheelEvent.DOM_DELTA_LINE]: LINE, [WheelEvent.DOM_DELTA_PAGE]: region.clientHeight }[
      event.deltaMode
    ];
    tour.wheel(delta * (unit ?? 1), performance.now());
  }
  region.addEventListener('wheel', wheel, { signal, passive: false });
  // Keys are heard from the start, without a frame around what has the focus.
  window.addEventListener('keydown', (event) => tour.key(event.key) && event.preventDefault(), { signal });
  window.focus();

  // Forgetting the finger makes its late touchend count for nothing. The swipe ends as cancelled,
  // and the deck goes back to the card it started from.
  function leave() {
    finger = undefined;
    follow(false);
    tour.cancelSwipe();
  }
  window.addEventListener('blur', leave, { signal });
  document.addEventListener('visibilitychange', () => document.hidden && leave(), { signal });
  // Every listener above was given the same signal, so one abort removes them all.
  return () => ended.abort();
}
