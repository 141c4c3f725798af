import { plainName } from './plain-name';

test.each([
  [`Invoice March.pdf${'\u00a0'.repeat(90)}.apk`, 'Invoice March.pdf .apk'],
  [`Invoice.pdf${'\u3000\u2003\u2800\n'.repeat(9)}.apk`, 'Invoice.pdf .apk'],
  ['invoice-\u202efdp.exe', 'invoice-fdp.exe'],
  [' Quarterly report 2.pdf ', 'Quarterly report 2.pdf'],
])('%j', (name, shown) => expect(plainName(name)).toBe(shown));
