import { getWaitlistSchemaVo } from './get-waitlist';

test('an answer is taken as JSON brings it, and who has not been invited has no time', () => {
  const waiting = { email: 'ann@one.example', invite: null, inviteTime: null, createdTime: '2030-01-01T00:00:00.000Z' };
  expect(getWaitlistSchemaVo.parse([waiting])).toEqual([waiting]);
});
