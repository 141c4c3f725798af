export * from './invite-waitlist';
export * from './gen-waitlist-invite-code';
export * from './join-waitlist';
export * from './get-waitlist';
