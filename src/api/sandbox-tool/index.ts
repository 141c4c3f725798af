export * from './home-volumes';
export { SandboxToolScope, sandboxToolScopeSchema } from './sandbox-tool-scope';
export * from './sandbox-tool';
export * from './list-sandbox-tools';
export * from './upsert-sandbox-tool';
export * from './delete-sandbox-tool';
