export * from './app-auth';
export * from './send-code';
export * from './verify-code';
export * from './validate-session';
export * from './get-oauth-authorize-url';
export * from './exchange-oauth-code';
