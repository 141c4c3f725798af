/** Tells the clients of a session that it was ended elsewhere. */
export const SESSION_REVOKED_SIGNAL = 'session-revoked';

export const sessionRevokedSignal = () => ({ type: SESSION_REVOKED_SIGNAL });

export const isSessionRevokedSignal = (value: unknown) =>
  typeof value === 'object' && value !== null && 'type' in value && value.type === SESSION_REVOKED_SIGNAL;
