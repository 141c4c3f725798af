import { normalizeEmailInbox } from './email-inbox';

test.each([
  [' First.Last+news@GoogleMail.com ', 'firstlast@gmail.com'],
  ['first.last+news@hotmail.co.uk', 'first.last@hotmail.co.uk'],
  ['first.last+news@outlook.ca', 'first.last+news@outlook.ca'],
  ['a-b+c+d@ya.ru', 'a.b@yandex.ru'],
  ['a-b+c@protonmail.com', 'a-b@proton.me'],
  ['a+b@protonmail.ch', 'a@protonmail.ch'],
  ['a+b@mac.com', 'a@icloud.com'],
  ['+tag@msn.com', '+tag@msn.com'],
  ['"a@b"+c@gmail.com', '"a@b"@gmail.com'],
  ['First.Last+News@Company.example', 'first.last+news@company.example'],
  ['@gmail.com', '@gmail.com'],
  ['Nobody', 'nobody'],
])('%s reaches %s', (email, inbox) => {
  expect(normalizeEmailInbox(email)).toBe(inbox);
});
