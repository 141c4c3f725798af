import { playHaptic } from '@/device/haptics';

import {
  HOLD_ARM_MS,
  type HoldOutcome,
  type HoldPhase,
  holdPhaseForDistance,
  isHoldLive,
  resolveHoldRelease,
} from './hold-phase';

export interface HoldHost {
  /** Starts the recording. Gives false if none began. */
  start: () => Promise<boolean>;
  /** Ends the recording, and has it transcribed unless `cancel` is set. */
  stop: (cancel: boolean) => Promise<void>;
  /** The press was too short to be a hold. */
  onTap: () => void;
  onOutcome?: (outcome: Extract<HoldOutcome, 'cancelled' | 'too-short'>) => void;
  maxDurationMs: number;
}

/** A transcription may take minutes. The user gets the field back before that, and the words come when they are there. */
export const FIELD_AWAY_MS = 30_000;

/** Follows one finger that holds to talk. `host` is a function, so that the latest callbacks of the host are called. */
export function createHoldGesture(host: () => HoldHost, onPhase: (phase: HoldPhase) => void) {
  let phase: HoldPhase = 'idle';
  let touchY = 0;
  let startedAt = 0;
  let armTimer: ReturnType<typeof setTimeout> | undefined;
  let limitTimer: ReturnType<typeof setTimeout> | undefined;

  const enter = (next: HoldPhase) => {
    phase = next;
    onPhase(next);
  };

  const clearTimers = () => {
    clearTimeout(armTimer);
    clearTimeout(limitTimer);
  };

  const ignore = () => {};

  function arm() {
    startedAt = Date.now();
    enter('recording');
    playHaptic('medium');
    const { start, maxDurationMs } = host();
    start().then((started) => {
      if (started || !isHoldLive(phase)) return;
      clearTimers();
      enter('idle');
    }, ignore);
    limitTimer = setTimeout(release, maxDurationMs);
  }

  function end(terminated: boolean) {
    const outcome = resolveHoldRelease(phase, Date.now() - startedAt, terminated);
    clearTimers();
    if (outcome === 'transcribe') {
      enter('transcribing');
      const goIdle = () => {
        if (phase === 'transcribing') enter('idle');
      };
      limitTimer = setTimeout(goIdle, FIELD_AWAY_MS);
      host().stop(false).then(goIdle, goIdle);
      return;
    }
    if (outcome || phase === 'pressing') enter('idle');
    if (outcome === 'tap') host().onTap();
    else if (outcome) {
      host().stop(true).catch(ignore);
      host().onOutcome?.(outcome);
    }
  }

  const release = () => end(false);

  return {
    touch(pageY: number) {
      touchY = pageY;
      if (phase !== 'idle') return;
      clearTimers();
      enter('pressing');
      armTimer = setTimeout(arm, HOLD_ARM_MS);
    },
    move(pageY: number) {
      const next = holdPhaseForDistance(phase, touchY - pageY);
      if (next === phase) return;
      enter(next);
      playHaptic('selection');
    },
    release,
    /** The system took the touch away, or the user has turned to something else. */
    terminate: () => end(true),
    /** The field is gone, so the recording is dropped. */
    leave() {
      clearTimers();
      if (isHoldLive(phase)) host().stop(true).catch(ignore);
      phase = 'idle';
    },
  };
}
