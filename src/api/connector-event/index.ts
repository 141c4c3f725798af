export * from './connector-event';
export * from './get-connector-event-status';
export * from './stop-connector-event-listen';
