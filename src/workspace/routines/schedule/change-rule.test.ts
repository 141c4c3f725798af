import { changeRule } from './change-rule';

const at = (time: string) => `BYHOUR=${time.split(':')[0]};BYMINUTE=${time.split(':')[1]}`;
const daily = (time: string) => `FREQ=DAILY;${at(time)}`;
const onMondays = (time: string) => `FREQ=WEEKLY;BYDAY=MO;${at(time)}`;
const CUSTOM = 'FREQ=MONTHLY;INTERVAL=3;BYMONTHDAY=1;BYHOUR=9;BYMINUTE=0';

test.each([
  ['a minute, of another hour by now', daily('17:0'), daily('8:0'), daily('8:5'), daily('17:5')],
  ['an hour, of another day by now', onMondays('8:30'), daily('8:0'), daily('9:0'), onMondays('9:30')],
  ['another day, at another time by now', daily('17:0'), daily('8:0'), onMondays('8:0'), onMondays('17:0')],
  [
    'every day, at another time by now',
    daily('17:0'),
    'FREQ=WEEKLY;BYDAY=WE;BYHOUR=8;BYMINUTE=0',
    daily('8:0'),
    daily('17:0'),
  ],
  ['an hour, of a rule that has none by now', 'FREQ=HOURLY;BYMINUTE=5', daily('8:0'), daily('9:0'), daily('9:0')],
  ['a minute, of a rule of its own kind by now', CUSTOM, daily('8:0'), daily('8:5'), daily('8:5')],
  ['a typed rule', daily('17:0'), daily('8:0'), CUSTOM, CUSTOM],
  ['a typed rule in place of another one', daily('17:0'), 'FREQ=DAILY;INTERVAL=2', CUSTOM, CUSTOM],
  ['a time that they typed', onMondays('17:0'), CUSTOM, daily('9:0'), daily('9:0')],
  ['what was there before', daily('17:0'), CUSTOM, CUSTOM, daily('17:0')],
])('the user picks %s', (_title, now, seen, wanted, expected) => expect(changeRule(now, seen, wanted)).toBe(expected));
