export * from './mail-type';
export * from './mail-transport';
export * from './test-mail-transport-config';
export * from './send-email';
