import type { TFunction } from 'i18next';

import { type ISchedulePresetForm, SchedulePreset } from '@/api/routine/schedule-preset';

/** The presets, in the order in which they are offered. */
export const CADENCE_PRESETS = [
  SchedulePreset.Hourly,
  SchedulePreset.Daily,
  SchedulePreset.Weekdays,
  SchedulePreset.Weekly,
  SchedulePreset.Monthly,
  SchedulePreset.Custom,
] as const;

export const WEEKDAY_TOKENS = ['SU', 'MO', 'TU', 'WE', 'TH', 'FR', 'SA'] as const;

export const twoDigits = (value: number) => String(value).padStart(2, '0');

export const timeOfDay = (hour: number, minute: number) => `${twoDigits(hour)}:${twoDigits(minute)}`;

export const cadenceLabel = (preset: `${SchedulePreset}`, t: TFunction) => t(`routine.cadence.${preset}`);

export const weekdayLabel = (index: number, t: TFunction) => t(`scheduled.weekday.${WEEKDAY_TOKENS[index] ?? 'SU'}`);

/** Describes a schedule in one line. */
export function cadenceSummary(
  { preset, minute, hour, dayOfWeek, dayOfMonth }: ISchedulePresetForm,
  rrule: string,
  t: TFunction,
): string {
  const time = timeOfDay(hour, minute);
  switch (preset) {
    case SchedulePreset.Custom:
      return rrule || t('routine.cadenceSummary.customEmpty');
    case SchedulePreset.Hourly:
      return t('routine.cadenceSummary.hourly', { minute: twoDigits(minute) });
    case SchedulePreset.Weekly:
      return t('routine.cadenceSummary.weekly', { day: weekdayLabel(dayOfWeek, t), time });
    case SchedulePreset.Monthly:
      return t('routine.cadenceSummary.monthly', { day: dayOfMonth, time });
    default:
      return t(`routine.cadenceSummary.${preset}`, { time });
  }
}
