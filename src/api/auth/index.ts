export * from './signin';
export * from './signin-with-code';
export * from './signout';
export * from './user-me';
export * from './user-info';
export * from './mobile';
export * from './app-signup';
export * from './password';
