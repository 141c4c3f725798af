export * from './integrity-issue';
export * from './check-base-integrity';
export * from './fix-base-integrity';
export * from './get-v2-schema-integrity-decision';
export * from './v2-schema-integrity-result';
export * from './v2-schema-integrity-request';
export * from './v2-schema-integrity-streams';
