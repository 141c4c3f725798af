import { buildPresetRrule, matchPreset, SchedulePreset } from '@/api/routine/schedule-preset';
import { changesOf } from '@/shell/changes-of';

/**
 * The rule that a routine gets when the user has made `wanted` of `seen`, and the server has `now`. A minute that they have
 * picked leaves alone the hour that a colleague has set since.
 */
export function changeRule(now: string, seen: string, wanted: string): string {
  if (now === seen) return wanted;
  if (wanted === seen) return now;
  const picked = changesOf(matchPreset(seen), matchPreset(wanted));
  const changed = { ...matchPreset(now), ...picked };
  if (changed.preset === SchedulePreset.Custom) return wanted;
  const rule = buildPresetRrule(changed);
  // A rule for every hour has none that could be picked.
  const isPartOfRule = (field: string) => buildPresetRrule({ ...changed, [field]: -1 }) !== rule;
  return picked.preset || Object.keys(picked).every(isPartOfRule) ? rule : wanted;
}
