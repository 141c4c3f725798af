export * from './solution-resource-kind';
export * from './get-solution-requirements';
export * from './bind-solution-provider';
export * from './complete-solution-setup';
export * from './template-requirement';
