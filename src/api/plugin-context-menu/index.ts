export * from './get';
export * from './install';
export * from './move';
export * from './remove';
export * from './rename';
export * from './update-storage';
export * from './get-list';
export * from './get-storage';
