import { clamp, turnEasing } from './curves';

export const LAST_CARD = 3;

export const OPENING_MS = 1400;
/** How long a page turn takes: after a press, and after a gesture, for each card of the way. */
const TURN_MS = 900;
const GESTURE_MS = 650;
const SHORTEST_GESTURE_MS = 240;

/** How far a finger moves before it is a swipe, in pixels of the design. */
const SLACK = 6;
/** The speed that makes a flick, in pixels for each millisecond, and how soon after it the finger has to leave. */
const FLICK_SPEED = 0.45;
const FLICK_MS = 100;
const SHORTEST_FLICK = 22;

const WHEEL_TRAVEL = 480;
const WHEEL_TURN = 65;
const WHEEL_QUIET_MS = 150;
const WHEEL_LOCK_MS = 400;
const WHEEL_STILL_MS = 700;

/** A finger or pointer that is down. */
interface Swipe {
  pointerId: number;
  x: number;
  y: number;
  position: number;
  startCard: number;
  lastX: number;
  lastTime: number;
  velocity: number;
  axis?: 'x' | 'y';
}

export interface TourStage {
  /** The width of the layout, in pixels of the design. */
  width: () => number;
  /** Whether the user wants to see as little motion as possible. */
  isStill: () => boolean;
  request: (callback: (time: number) => void, turnStart?: number) => number;
  cancel: (request: number) => void;
  paint: () => void;
  /** What can be done, or what it is called, may have changed. */
  sync: () => void;
  /** The tour has come to rest on a card. */
  settled: () => void;
}

/** Where the deck of cards stands, and how it moves. It draws nothing. */
export class TourController {
  /** The card that the tour is on or heading to. */
  card = 0;
  /** Where the deck is: 1.5 is half way between the second and the third card. */
  position = 0;
  target = 0;
  /** How far the opening of the first card has come, from 0 to 1. */
  entrance = 1;
  entering = false;
  enterStart = 0;
  seen = new Set<number>();
  transition?: { from: number; start: number; duration: number };
  private frame?: number;
  private swipe?: Swipe;
  private wheelStart?: number;
  private wheelSum = 0;
  private wheelLock = 0;
  private wheelTimer?: ReturnType<typeof setTimeout>;

  constructor(private readonly stage: TourStage) {}

  get animating() {
    return this.frame !== undefined;
  }
  get interacting() {
    return this.swipe !== undefined || this.wheelStart !== undefined;
  }
  get canAdvance() {
    return (!this.animating || (this.entering && !this.transition)) && this.wheelStart === undefined;
  }
  get resting() {
    return !this.transition && !this.entering && !this.interacting && this.entrance === 1;
  }
  get complete() {
    return this.card === LAST_CARD && this.seen.size === LAST_CARD + 1 && Math.abs(this.position - LAST_CARD) < 0.01;
  }

  start(card: number, seen: readonly number[]) {
    this.stop();
    this.card = clamp(Math.round(card), 0, LAST_CARD);
    this.position = this.target = this.card;
    this.seen = new Set([...seen, ...Array(this.card).keys()]);
    this.entering = this.card === 0 && !this.stage.isStill();
    this.enterStart = 0;
    this.entrance = this.entering ? 0 : 1;
    this.stage.paint();
    if (this.entering) this.run();
    else this.settle();
    this.stage.sync();
  }

  /** Ends whatever moves, where it is. */
  stop() {
    if (this.frame !== undefined) this.stage.cancel(this.frame);
    this.frame = undefined;
    this.transition = undefined;
    this.entering = false;
  }

  /** Shows one moment of the motion. */
  standStill(position: number, entrance = 1) {
    this.stop();
    this.position = this.target = position;
    this.card = clamp(Math.round(position), 0, LAST_CARD);
    this.entrance = entrance;
    this.stage.paint();
  }

  destroy() {
    this.stop();
    clearTimeout(this.wheelTimer);
  }

  private run() {
    this.frame ??= this.stage.request((time) => this.step(time), this.transition?.start);
  }

  private step(time: number) {
    this.frame = undefined;
    if (this.entering) {
      this.enterStart ||= time;
      this.entrance = this.stage.isStill() ? 1 : clamp((time - this.enterStart) / OPENING_MS);
      this.entering = this.entrance < 1;
    }
    if (this.transition) {
      const { from, start, duration } = this.transition;
      const share = clamp((time - start) / duration);
      this.position = from + (this.target - from) * turnEasing(share);
      if (share === 1) this.transition = undefined;
    }
    if (this.entering || this.transition) {
      this.stage.paint();
      this.run();
    } else {
      this.position = this.target;
      this.stage.paint();
      this.settle();
    }
  }

  private settle() {
    this.seen.add(this.card);
    this.stage.settled();
    this.stage.sync();
  }

  /** The opening ends where it is, and its card counts as seen. */
  private interrupt() {
    if (this.entering) this.seen.add(this.card);
    this.stop();
    this.entrance = 1;
  }

  /** Back anywhere, but forward only by one card that was not seen yet. */
  goTo(card: number, kind: 'press' | 'gesture' = 'press') {
    this.card = this.target = clamp(card, 0, Math.min(LAST_CARD, Math.max(-1, ...this.seen) + 1));
    if (this.stage.isStill()) {
      this.stop();
      this.position = this.target;
      this.entrance = 1;
      this.stage.paint();
      this.settle();
      return;
    }
    const distance = Math.abs(this.target - this.position);
    const duration = kind === 'press' ? TURN_MS : Math.max(SHORTEST_GESTURE_MS, GESTURE_MS * distance);
    this.transition = distance > 0.00001 ? { from: this.position, start: performance.now(), duration } : undefined;
    this.run();
    this.stage.sync();
  }

  private turn(by: number) {
    if (this.entering) this.interrupt();
    this.goTo(this.card + by);
  }

  /** The button: on to the next card. True when there is none, and the tour is over. */
  next(): boolean {
    if (!this.canAdvance) return false;
    if (this.complete) return true;
    this.turn(1);
    return false;
  }

  /** Whether the key was one for the tour. */
  key(name: string): boolean {
    const by = { ArrowRight: 1, ArrowLeft: -1 }[name];
    if (by && this.canAdvance) this.turn(by);
    return by !== undefined;
  }

  pointerDown(pointerId: number, x: number, y: number, time: number) {
    if (this.wheelStart !== undefined) return;
    if (this.animating) this.interrupt();
    this.card = Math.round(this.position);
    const { position, card: startCard } = this;
    this.swipe = { pointerId, x, y, position, startCard, lastX: x, lastTime: time, velocity: 0 };
    this.stage.paint();
  }

  /** Whether the deck follows the finger. */
  pointerMove(pointerId: number, x: number, y: number, time: number): boolean {
    const { swipe } = this;
    if (swipe?.pointerId !== pointerId) return false;
    const dx = x - swipe.x;
    const dy = y - swipe.y;
    if (!swipe.axis) {
      if (Math.max(Math.abs(dx), Math.abs(dy)) <= SLACK) return false;
      swipe.axis = Math.abs(dx) > Math.abs(dy) ? 'x' : 'y';
    }
    if (swipe.axis === 'y') return false;
    swipe.velocity = (x - swipe.lastX) / Math.max(8, time - swipe.lastTime);
    swipe.lastX = x;
    swipe.lastTime = time;
    const travel = Math.min(650, 0.88 * this.stage.width());
    this.follow(swipe.startCard, swipe.position - dx / travel);
    return true;
  }

  pointerUp(pointerId: number, x: number, time: number, isCancelled = false) {
    const { swipe } = this;
    if (swipe?.pointerId !== pointerId) return;
    this.swipe = undefined;
    const dx = x - swipe.x;
    const isFlick = time - swipe.lastTime < FLICK_MS && Math.abs(swipe.velocity) > FLICK_SPEED;
    const isFar = Math.abs(dx) > Math.min(95, 0.17 * this.stage.width());
    const turns = !isCancelled && swipe.axis === 'x' && (isFar || (isFlick && Math.abs(dx) > SHORTEST_FLICK));
    this.goTo(swipe.startCard - (turns ? Math.sign(dx) : 0), 'gesture');
  }

  /** The window is gone, and with it whatever the finger does. */
  cancelSwipe() {
    if (this.swipe) this.pointerUp(this.swipe.pointerId, this.swipe.lastX, performance.now(), true);
  }

  private follow(startCard: number, position: number) {
    this.position = clamp(clamp(position, startCard - 1, startCard + 1), 0, LAST_CARD);
    this.stage.paint();
  }

  wheel(delta: number, time: number) {
    if (!delta || this.animating || this.swipe || time < this.wheelLock) return;
    if (this.stage.isStill()) {
      this.wheelLock = time + WHEEL_STILL_MS;
      this.goTo(this.card + Math.sign(delta), 'gesture');
      return;
    }
    if (this.wheelStart === undefined) {
      this.wheelStart = this.card;
      this.wheelSum = 0;
      this.stage.sync();
    }
    this.wheelSum += delta;
    this.follow(this.wheelStart, this.wheelStart + this.wheelSum / WHEEL_TRAVEL);
    clearTimeout(this.wheelTimer);
    this.wheelTimer = setTimeout(() => this.endWheel(), WHEEL_QUIET_MS);
  }

  private endWheel() {
    const start = this.wheelStart ?? this.card;
    this.wheelStart = undefined;
    this.wheelLock = performance.now() + WHEEL_LOCK_MS;
    this.goTo(start + (Math.abs(this.wheelSum) > WHEEL_TURN ? Math.sign(this.wheelSum) : 0), 'gesture');
  }
}
