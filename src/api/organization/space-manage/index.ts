export * from './get-space-manage-list';
export * from './remove-space-organization';
export * from './add-space-organization';
export * from './get-space-manage-list-total';
export * from './get-space-manage-detail';
