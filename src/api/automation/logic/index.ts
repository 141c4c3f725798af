export * from './logic';
export * from './create-workflow-logic';
export * from './update-workflow-logic';
export * from './delete-workflow-logic';
export * from './kind';
