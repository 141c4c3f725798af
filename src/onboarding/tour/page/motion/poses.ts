import { SOUND_BARS } from '../art/progress';
import { blend, clamp, easeOut, smooth, within } from '../curves';

/** What decides how a card looks at a moment. */
export interface Moment {
  /** How far the card lies from the centre, in cards; below 0 once it is passed. */
  offset: number;
  /** 1 at the centre, 0 one card away. */
  focus: number;
  entrance: number;
  /** How far the artwork is put together. */
  p: number;
  /** The offset, as far as it moves things sideways. */
  direction: number;
}

export function momentOf(card: number, position: number, entrance: number, isStill: boolean): Moment {
  const offset = card - position;
  const focus = clamp(1 - Math.abs(offset));
  const p = isStill ? 1 : Math.min(entrance, easeOut(within(focus, 0.04, 1)));
  return { offset, focus, entrance, p, direction: isStill ? 0 : offset };
}

/** Styles by part. */
export type Poses = Record<string, Record<string, string>>;

type Window = readonly [from: number, to: number];

/** How a part comes in: from another place, turn or size to its own, while the artwork is put together. */
interface Arrival {
  part: string;
  /** When it appears. */
  shown: Window;
  /** When it moves; together with its appearing if left out. */
  moves?: Window;
  /** Slow at both ends, in place of fast at first. */
  gently?: boolean;
  from?: { x?: number; y?: number; turn?: number; scale?: number };
  turn?: number;
  /** How far it lags behind or runs ahead while the card leaves, in pixels for each card. */
  drift?: number;
  /** It stands inside of another part, and so takes no part in the movement of the whole stage. */
  inside?: boolean;
}

interface Pose {
  x?: number;
  y?: number;
  turn?: number;
  scale?: number;
  opacity?: number;
}

const round = (value: number) => Math.round(value * 10_000) / 10_000;

function toStyle({ x = 0, y = 0, turn = 0, scale = 1, opacity = 1 }: Pose) {
  const transform = `translate(${round(x)}px, ${round(y)}px) rotate(${round(turn)}deg) scale(${round(scale)})`;
  return { transform, opacity: String(round(opacity)) };
}

/** The whole stage moves aside with its card, each part about its own centre. */
function onStage({ x = 0, y = 0, turn = 0, scale = 1, opacity = 1 }: Pose, { offset, direction, focus }: Moment): Pose {
  const distance = Math.abs(offset);
  return {
    x: x + 310 * direction,
    y: y + 30 * direction * distance,
    turn: turn + 9 * direction * distance,
    scale: scale * (1 - 0.11 * distance),
    opacity: opacity * smooth(focus / 0.7),
  };
}

function arrive({ shown, moves = shown, gently, from = {}, turn = 0, drift = 0, inside }: Arrival, moment: Moment) {
  const { p, direction } = moment;
  const way = (gently ? smooth : easeOut)(within(p, ...moves));
  const pose = {
    x: blend(from.x ?? 0, 0, way) + drift * direction,
    y: blend(from.y ?? 0, 0, way),
    turn: blend(from.turn ?? turn, turn, way),
    scale: blend(from.scale ?? 1, 1, way),
    opacity: easeOut(within(p, ...shown)),
  };
  return toStyle(inside ? pose : onStage(pose, moment));
}

const CONTEXT: Arrival[] = [
  {
    part: 'logo',
    shown: [0, 0.12],
    moves: [0.04, 0.5],
    gently: true,
    from: { y: 155, turn: -16, scale: 2.25 },
    turn: -9,
    drift: 28,
  },
  { part: 'ring', shown: [0.17, 0.67], moves: [0.04, 0.5], gently: true, from: { turn: -10, scale: 0.72 }, drift: 12 },
  {
    part: 'far-sheet',
    shown: [0.24, 0.48],
    moves: [0.27, 0.74],
    from: { y: 55, turn: 0, scale: 0.6 },
    turn: -11,
    drift: 40,
  },
  {
    part: 'back-sheet',
    shown: [0.29, 0.56],
    moves: [0.27, 0.74],
    from: { y: 45, turn: 0, scale: 0.68 },
    turn: -6,
    drift: 55,
  },
  { part: 'tool-0', shown: [0.25, 0.58], moves: [0.25, 0.7], from: { x: -90, y: 25 }, turn: -17, drift: 105 },
  { part: 'tool-1', shown: [0.28, 0.6], moves: [0.28, 0.72], from: { x: 60, y: -55 }, turn: 14, drift: 50 },
  {
    part: 'panel',
    shown: [0.36, 0.59],
    moves: [0.36, 0.85],
    from: { y: 80, turn: 0, scale: 0.78 },
    turn: -2,
    drift: 90,
  },
  { part: 'tool-2', shown: [0.47, 0.82], moves: [0.47, 0.9], from: { x: 55, y: 60 }, turn: 10, drift: 130 },
  { part: 'contact', shown: [0.57, 0.84], from: { x: 22 }, inside: true },
  { part: 'footer', shown: [0.66, 0.92], from: { y: 8 }, inside: true },
];

const WATCH: Arrival[] = [
  { part: 'dial', shown: [0, 0.23], moves: [0, 0.6], gently: true, from: { y: 25, turn: -18, scale: 0.56 } },
  { part: 'days', shown: [0.21, 0.7], from: { y: 30, turn: -5 }, drift: 45 },
  {
    part: 'panel',
    shown: [0.45, 0.73],
    moves: [0.49, 0.94],
    from: { y: 65, turn: 0, scale: 0.83 },
    turn: 3,
    drift: 90,
  },
  { part: 'note', shown: [0.67, 0.96], from: { x: 40 }, turn: 8, drift: 80 },
];

const PROGRESS: Arrival[] = [
  { part: 'halo', shown: [0, 0.4], moves: [0, 0.56], from: { scale: 0.55 }, drift: 15 },
  {
    part: 'panel',
    shown: [0, 0.14],
    moves: [0.1, 0.63],
    gently: true,
    from: { y: 86, turn: 0, scale: 0.8 },
    turn: -9,
    drift: 30,
  },
  {
    part: 'transcript',
    shown: [0.3, 0.56],
    moves: [0.39, 0.88],
    from: { y: 95, turn: 0, scale: 0.86 },
    turn: -4,
    drift: 55,
  },
  {
    part: 'action',
    shown: [0.49, 0.75],
    moves: [0.53, 0.93],
    from: { x: -62, y: 75, turn: 0, scale: 0.8 },
    turn: 4,
    drift: 105,
  },
  {
    part: 'reminder',
    shown: [0.62, 0.87],
    moves: [0.65, 0.98],
    from: { x: 68, y: 35, scale: 0.9 },
    turn: -3,
    drift: 125,
  },
];

const APPS: Arrival[] = [
  {
    part: 'panel',
    shown: [0, 0.2],
    moves: [0.07, 0.7],
    gently: true,
    from: { y: 105, turn: 0, scale: 1.3 },
    turn: -4,
    drift: 75,
  },
  { part: 'glow', shown: [0.12, 0.75], moves: [0.07, 0.7], gently: true, from: { scale: 0.7 } },
  {
    part: 'workflow',
    shown: [0.29, 0.62],
    moves: [0.31, 0.94],
    from: { x: -125, y: 150, turn: 0, scale: 0.7 },
    turn: 8,
    drift: 115,
  },
  {
    part: 'project',
    shown: [0.36, 0.7],
    moves: [0.31, 0.94],
    from: { x: -150, y: -65, turn: 0, scale: 0.65 },
    turn: 6,
    drift: 120,
  },
  {
    part: 'quote',
    shown: [0.43, 0.77],
    moves: [0.31, 0.94],
    from: { x: 105, y: -150, turn: 0, scale: 0.65 },
    turn: -8,
    drift: 65,
  },
  ...[0, 1].map((k) => ({
    part: `task-${k}`,
    shown: [0.62 + 0.04 * k, 0.85 + 0.04 * k] as const,
    from: { y: 10 },
    inside: true,
  })),
];

/** How high a bar of sound stands, as a share of its own height. */
const soundBar = (k: number, p: number) =>
  (1 - 0.55 * easeOut(within(p, 0.46, 0.78))) * (0.7 + 0.3 * Math.sin(0.7 * k + 11 * p) ** 2);

/** How it stands while the card rests, and in a copy of it. */
export const restingSoundBar = (k: number) => 0.45 * (0.7 + 0.3 * Math.sin(0.7 * k + 11) ** 2);

/** A line of a chart, as far as it is drawn. */
export const CHART_LINES = [0, 1];
const LINE_LENGTH = 280;
export const chartLine = (drawn: number) => ({ strokeDashoffset: String(round(LINE_LENGTH * (1 - drawn))) });

function watchDetails({ p, focus, entrance }: Moment): Poses {
  const row = easeOut(within(p, 0.21, 0.7));
  const poses: Poses = {
    hand: { transform: `rotate(${round(-70 + 320 * smooth(within(Math.min(entrance, easeOut(focus)), 0, 0.7)))}deg)` },
  };
  for (let k = 0; k < 3; k++) {
    const day = easeOut(within(p, 0.2 + 0.09 * k, 0.42 + 0.1 * k));
    poses[`day-${k}`] = toStyle({ x: 40 * (1 - day), scale: blend(0.85, 1, row), opacity: day });
    const signal = easeOut(within(p, 0.56 + 0.06 * k, 0.77 + 0.06 * k));
    poses[`signal-${k}`] = toStyle({ y: 10 * (1 - easeOut(within(p, 0.49, 0.94))), opacity: signal });
  }
  return poses;
}

function progressDetails({ p }: Moment): Poses {
  // A round bubble becomes a panel.
  const way = smooth(within(p, 0.1, 0.63));
  const poses: Poses = { bars: { opacity: String(round(easeOut(within(p, 0.1, 0.36)))) } };
  poses.panel = {
    left: `${round(blend(183, 24, way))}px`,
    width: `${round(blend(155, 440, way))}px`,
    borderRadius: `${round(blend(78, 42, way))}px`,
  };
  for (let k = 0; k < SOUND_BARS; k++) poses[`bar-${k}`] = { transform: `scaleY(${round(soundBar(k, p))})` };
  for (let k = 0; k < 2; k++) {
    poses[`line-${k}`] = { transform: `scaleX(${round(easeOut(within(p, 0.43 + 0.045 * k, 0.7 + 0.045 * k)))})` };
  }
  return poses;
}

const appDetails = ({ p }: Moment): Poses =>
  Object.fromEntries(
    CHART_LINES.map((k) => [`curve-${k}`, chartLine(easeOut(within(p, 0.5 + 0.04 * k, 0.9 + 0.03 * k)))]),
  );

const ARTWORKS = [
  { arrivals: CONTEXT },
  { arrivals: WATCH, details: watchDetails },
  { arrivals: PROGRESS, details: progressDetails },
  { arrivals: APPS, details: appDetails },
];

const TITLE_LINES: Window[] = [
  [0, 0.18],
  [0.09, 0.35],
];

/** What each card has around its artwork. */
function frame(moment: Moment): Poses {
  const { p, focus, direction } = moment;
  const feature = easeOut(within(p, 0.7, 0.96));
  const pill = easeOut(within(p, 0.8, 1));
  return {
    atmosphere: toStyle({ x: -24 * direction, opacity: focus * (0.7 + 0.3 * easeOut(within(p, 0.1, 0.8))) }),
    orbit: toStyle({ x: -40 * direction, turn: 12 * direction, opacity: 0.65 * focus }),
    // It shows only while its card is more than half way in.
    title: { opacity: String(round(smooth(within(focus, 0.5, 1)))) },
    ...Object.fromEntries(
      TITLE_LINES.map((window, k) => {
        const opacity = easeOut(within(p, ...window));
        return [`title-${k}`, toStyle({ y: 15 * (1 - opacity), opacity })];
      }),
    ),
    feature: {
      // So far that the next one has room beside it, however wide they are.
      transform: `translate(calc(${round(direction)} * max(320px, 104%)), ${round(14 * (1 - feature))}px)`,
      opacity: String(round(feature * smooth(focus))),
    },
    ground: toStyle(
      onStage(
        {
          x: 20 * direction,
          scale: blend(0.65, 1, easeOut(within(p, 0.2, 0.9))),
          opacity: easeOut(within(p, 0.16, 0.78)),
        },
        moment,
      ),
    ),
    handoff: toStyle({ x: 145 * direction, y: 32 * (1 - pill), scale: blend(0.91, 1, pill), opacity: pill }),
  };
}

/** How every part of a card looks at a moment: for the painter, and for the opening that is worked out ahead. */
export function posesOf(card: number, moment: Moment): Poses {
  const { arrivals, details } = ARTWORKS[card];
  const poses = frame(moment);
  for (const arrival of arrivals) poses[arrival.part] = arrive(arrival, moment);
  for (const [part, style] of Object.entries(details?.(moment) ?? {})) poses[part] = { ...poses[part], ...style };
  return poses;
}
