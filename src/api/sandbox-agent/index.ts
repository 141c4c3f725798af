export * from './sandbox-agent-model';
export * from './get-sandbox-agent-config';
export * from './get-sandbox-status';
export * from './reset-sandbox';
