export * from './step';
export * from './get-workflow-run-steps';
export * from './get-workflow-run-list';
export * from './get-workflow-run-summary';
export * from './rerun-workflow-run';
export * from './plan-rerun-workflow-run';
