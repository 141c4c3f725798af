import { notificationText } from './notification-text';

test.each([
  ['<b>Ann</b> commented\n  on <a href="/x">Visits</a>', 'Ann commented on Visits'],
  ['&lt;b&gt; &quot;R&amp;D&quot; &#39;a&apos;&nbsp;&euro;', '<b> "R&D" \'a\' &euro;'],
  ['&amp;lt;', '&lt;'],
  ['a <> b <', 'a <> b <'],
])('the notification %j is shown as %j', (message, text) => expect(notificationText(message)).toBe(text));

test('a name without an end does not hold up the list', () =>
  expect(notificationText(`<b>${'a'.repeat(100_000)}</b>`).length).toBeLessThan(2000));
