import { buildPresetRrule, matchPreset, SchedulePreset } from '@/api/routine/schedule-preset';
import { changesOf } from '@/shell/changes-of';

/**
 * The rule that a routine gets when the user has made `wanted` of `seen`, and the server has `now`. A minute that they have
 * picked leaves alone the hour that a colleague has set since.
 */
export function changeRule(now: string, seen: string, wanted: string): string {
  if (now === seen) return wanted;
  if (wanted === seen) return now;
  const [current, before, wish] = [matchPreset(now), matchPreset(seen), matchPreset(wanted)];
  // A rule that somebody has typed has no parts to take over.
  if ([current, before, wish].some(({ preset }) => preset === SchedulePreset.Custom)) return wanted;
  const picked = changesOf(before, wish);
  const changed = { ...current, ...picked };
  const rule = buildPresetRrule(changed);
  // Not every preset has all parts: a rule that runs every hour has no hour to pick.
  const isPartOfRule = (field: string) => buildPresetRrule({ ...changed, [field]: -1 }) !== rule;
  return picked.preset || Object.keys(picked).every(isPartOfRule) ? rule : wanted;
}
