import { getWaitlistSchemaVo } from './get-waitlist';

test('times in an answer are texts, and null for somebody who has not been invited', () => {
  const waiting = { email: 'ann@one.example', invite: null, inviteTime: null, createdTime: '2030-01-01T00:00:00.000Z' };
  expect(getWaitlistSchemaVo.parse([waiting])).toEqual([waiting]);
});
