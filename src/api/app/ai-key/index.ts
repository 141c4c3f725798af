export * from './get-app-ai-key';
export * from './enable-app-ai-key';
export * from './disable-app-ai-key';
export * from './rotate-app-ai-key';
