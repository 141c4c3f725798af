export * from './system-field-backfill-job';
export * from './create-system-field-backfill-job';
export * from './get-latest-system-field-backfill-job';
export * from './get-system-field-backfill-job';
export * from './cancel-system-field-backfill-job';
export * from './resume-system-field-backfill-job';
