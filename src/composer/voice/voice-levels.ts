/** How often the microphone is asked how loud it is. */
export const VOLUME_SAMPLE_INTERVAL_MS = 66;
/** A level below this is taken for silence. */
export const ACTIVE_VOLUME_THRESHOLD = 0.06;
export const MAX_VOLUME_SAMPLES = 120;

/** The bars that move while the user holds to talk. */
export const WAVE_BAR_COUNT = 51;
export const WAVE_BAR_WIDTH = 3;
export const WAVE_BAR_GAP = 2.4;
export const WAVE_HEIGHT = 59;
/** The part of its height that a bar keeps when the recording will be dropped. */
export const WAVE_FLAT = 0.14;
/** How far the bars move in silence. */
export const WAVE_IDLE_AMPLITUDE = 0.22;

/** The bars that tell how loud a take has been. */
export const MIN_BAR_HEIGHT = 3;
export const MAX_BAR_HEIGHT = 24;
export const BAR_WIDTH = 2;
export const BAR_GAP = 3;

/** Turns the decibels that the microphone measures into a level from 0 to 1. */
export function normalizeMetering(decibels?: number): number {
  if (decibels === undefined || !Number.isFinite(decibels)) return 0;
  const level = Math.min(1, 5 * 10 ** (decibels / 20));
  return level < ACTIVE_VOLUME_THRESHOLD ? 0 : level;
}

/** The height of a bar at its full length: the row is low at its ends, and uneven. */
export function waveBarHeight(index: number): number {
  const arch = Math.sqrt(Math.sin((Math.PI * index) / (WAVE_BAR_COUNT - 1)));
  return Math.round(10 * (8 + (arch || 0) * (16 + 16 * Math.sin(1.19 * index) ** 2))) / 10;
}

/** How far a bar stands out at a time in seconds, from 0 to 1. */
export function waveAt(index: number, time: number): number {
  'worklet';
  return Math.abs(Math.sin(3 * time - 0.38 * index) * Math.cos(0.7 * time + 0.57 * index));
}

/** The part of its height that a bar takes; `flat` goes from 0 to 1. */
export function waveBarScale(wave: number, level: number, flat: number): number {
  'worklet';
  const amplitude = WAVE_IDLE_AMPLITUDE + (1 - WAVE_IDLE_AMPLITUDE) * Math.min(1, Math.max(0, level));
  const live = 0.2 + 0.75 * amplitude * wave;
  return live + (WAVE_FLAT - live) * flat;
}

export const sampleToHeight = (level: number) =>
  Math.max(MIN_BAR_HEIGHT, Math.round(MIN_BAR_HEIGHT + (MAX_BAR_HEIGHT - MIN_BAR_HEIGHT) * level));

export const barCountForWidth = (width: number) => Math.max(1, Math.ceil(width / (BAR_WIDTH + BAR_GAP)));
