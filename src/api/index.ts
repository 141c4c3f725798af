// The entry for outside callers. It loads every schema behind it: the client imports the declaring files instead.
export { z } from 'zod';

export * from './api-client';
export { getOpenApiDocumentation } from './open-api-document';
export { generateCodeSamples } from './code-samples';
export * from './auth/signin';
export * from './auth/signout';
export * from './auth/user-me';
export * from './auth/mobile';
export * from './auth/app-signup';
export * from './auth/password';
export * from './user/update-user-notify-meta';
export { getRoutes, registerRoute } from './route';
export * from './url';
export * from './query-schema';
export * from './list-schema';
export * from './pin/pin-type';
export * from './pin/get-pin-list';
export * from './resource-type';
export * from './headers';
