export * from './workflow-filter';
export * from './workflow-stats';
export * from './get-workflow-summary';
export * from './get-observability-workflow-list';
export * from './deactivate-observability-workflow';
export * from './delete-observability-workflow';
export * from './get-workflow-run-history';
export * from './get-observability-workflow-run-history-detail';
