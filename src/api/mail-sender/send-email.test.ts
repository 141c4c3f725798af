import { sendEmailRoSchema } from './send-email';

const mail = { subject: 'Hello', body: 'World' };
const people = (count: number) => Array.from({ length: count }, (_, index) => `p${index}@one.example`);

const NOBODY = ['to', 'Either "to" or "bcc" must be provided'];
const TOO_MANY = ['', 'A maximum of 50 recipients (to + cc + bcc) is allowed per request'];

test.each([
  ['a hidden recipient is enough', { bcc: 'ann@one.example' }, []],
  ['a copy is not', { to: [], cc: people(1) }, [NOBODY]],
  ['50 in all', { to: people(48), cc: 'ann@one.example', bcc: people(1) }, []],
  ['51 copies break both rules', { cc: people(51) }, [NOBODY, TOO_MANY]],
])('recipients of an e-mail: %s', (_, recipients, problems) => {
  const { error } = sendEmailRoSchema.safeParse({ ...mail, ...recipients });
  expect((error?.issues ?? []).map(({ path, message }) => [path.join(), message])).toEqual(problems);
});
