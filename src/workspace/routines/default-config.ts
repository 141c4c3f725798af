import type { IRoutineConfig } from '@/api/routine/routine-config';
import { type IRoutineScheduleTrigger, RoutineTriggerType } from '@/api/routine/routine-trigger';
import { resolveDeviceTimeZone } from '@/shell/device-time-zone';

const MINUTE_MS = 60_000;

/** The schedule of a new routine: every day at nine, from now on. */
export const newSchedule = (timezone?: string): IRoutineScheduleTrigger => ({
  type: RoutineTriggerType.Schedule,
  rrule: 'FREQ=DAILY;BYHOUR=9;BYMINUTE=0',
  timezone: timezone || resolveDeviceTimeZone(),
  starting: new Date(Math.floor(Date.now() / MINUTE_MS) * MINUTE_MS).toISOString(),
});

/** What a routine is edited on before anything of it has been saved. */
export const newRoutineConfig = (): IRoutineConfig => ({ prompt: '', trigger: newSchedule() });
