export * from '../logic-base';
export * from './condition';
export * from './repeat';
