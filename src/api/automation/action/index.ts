export * from './action-base';
export * from './action';
export * from './create-workflow-action';
export * from './update-workflow-action';
export * from './delete-workflow-action';
export * from './kind';
export * from './duplicate-workflow-action';
export * from './get-script-input';
