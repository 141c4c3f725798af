export * from './get-onboarding-variant';
export * from './get-space-layout-variant';
