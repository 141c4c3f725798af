export * from './accept-invitation-link';
