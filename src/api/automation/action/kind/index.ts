export * from './create-record';
export * from './update-record';
export * from './send-email';
export * from './get-records';
export * from './http-request';
export * from './ai-generate';
export * from './script';
export * from '../action-type';
