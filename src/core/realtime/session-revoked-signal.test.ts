import { isSessionRevokedSignal, sessionRevokedSignal } from './session-revoked-signal';

test('only the signal itself ends a session', () => {
  expect(isSessionRevokedSignal({ ...sessionRevokedSignal(), at: 1 })).toBe(true);
  expect([null, 'session-revoked', {}, { type: 'session' }].some(isSessionRevokedSignal)).toBe(false);
});
