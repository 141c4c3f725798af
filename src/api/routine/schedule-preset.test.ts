import { buildPresetRrule, matchPreset, SchedulePreset } from './schedule-preset';

test.each([
  ['FREQ=DAILY;BYHOUR=9;BYMINUTE=0', ['daily', 0, 9, 1, 1]],
  ['rrule:freq=daily; byhour = 09;byminute=05', ['daily', 5, 9, 1, 1]],
  ['BYMINUTE=0;;BYHOUR=9;FREQ=DAILY;BYHOUR=10;', ['daily', 0, 10, 1, 1]],
  ['FREQ=HOURLY;BYMINUTE=5=6', ['hourly', 5, 9, 1, 1]],
  ['FREQ=WEEKLY;BYDAY=MO,TU,WE,TH,FR;BYHOUR=8;BYMINUTE=30', ['weekdays', 30, 8, 1, 1]],
  ['FREQ=WEEKLY;BYDAY=SA;BYHOUR=10;BYMINUTE=0', ['weekly', 0, 10, 6, 1]],
  ['FREQ=MONTHLY;BYMONTHDAY=31;BYHOUR=9;BYMINUTE=0', ['monthly', 0, 9, 1, 31]],
])('the rule %s reads as %j', (rrule, form) => {
  expect(Object.values(matchPreset(rrule))).toEqual(form);
});

test.each([
  '',
  'FREQ=HOURLY',
  'FREQ=HOURLY;BYMINUTE=15;BYHOUR=3',
  'FREQ=DAILY;BYMINUTE=0',
  'FREQ=DAILY;BYHOUR;BYMINUTE=0',
  'FREQ=DAILY;BYHOUR=9;BYMINUTE=0;=1',
  'FREQ=DAILY;BYHOUR=9;BYMINUTE=0; =1',
  'FREQ=DAILY;BYHOUR=9;BYMINUTE=0,30',
  'FREQ=DAILY;BYHOUR=9;BYMINUTE=0;INTERVAL=2',
  ' RRULE:FREQ=DAILY;BYHOUR=9;BYMINUTE=0',
  'FREQ=WEEKLY;BYHOUR=10;BYMINUTE=0',
  'FREQ=WEEKLY;BYDAY=TU,MO,WE,TH,FR;BYHOUR=8;BYMINUTE=30',
  'FREQ=MONTHLY;BYMONTHDAY=-1;BYHOUR=9;BYMINUTE=0',
  'FREQ=YEARLY;BYHOUR=9;BYMINUTE=0',
])('the rule "%s" is custom', (rrule) => {
  expect(Object.values(matchPreset(rrule))).toEqual(['custom', 0, 9, 1, 1]);
});

test('changing one custom rule does not change others', () => {
  matchPreset('').hour = 14;
  expect(matchPreset('').hour).toBe(9);
});

test.each([
  [SchedulePreset.Hourly, 'FREQ=HOURLY;BYMINUTE=5'],
  [SchedulePreset.Daily, 'FREQ=DAILY;BYHOUR=14;BYMINUTE=5'],
  [SchedulePreset.Weekdays, 'FREQ=WEEKLY;BYDAY=MO,TU,WE,TH,FR;BYHOUR=14;BYMINUTE=5'],
  [SchedulePreset.Weekly, 'FREQ=WEEKLY;BYDAY=SU;BYHOUR=14;BYMINUTE=5'],
  [SchedulePreset.Monthly, 'FREQ=MONTHLY;BYMONTHDAY=28;BYHOUR=14;BYMINUTE=5'],
  [SchedulePreset.Custom, ''],
])('the %s rule is written as "%s" and reads back', (preset, rrule) => {
  expect(buildPresetRrule({ preset, minute: 5, hour: 14, dayOfWeek: 0, dayOfMonth: 28 })).toBe(rrule);
  expect(matchPreset(rrule).preset).toBe(preset);
});
