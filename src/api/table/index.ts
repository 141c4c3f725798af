export * from './table';
export * from './get-table-list';
export * from './create-table';
