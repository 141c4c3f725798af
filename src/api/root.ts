// The second entry for outside callers: the younger folders. Some names here and in the index have different contracts.
export { getOpenApiDocumentation } from './open-api-document';
export { generateCodeSamples } from './code-samples';
export * from './billing/get-row-count-detail';
export * from './billing/refresh-row-count';
