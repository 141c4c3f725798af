export * from './query-dependency';
export * from './get-app-query-dependencies';
export * from './query-repair';
export * from './get-app-query-repairs';
export * from './get-app-query-repair';
export * from './scan-app-query-repairs';
export * from './apply-app-query-repair';
export * from './dismiss-app-query-repair';
