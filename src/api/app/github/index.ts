export * from './get-github-installations';
export * from './update-github-installation';
export * from './get-app-github-link';
export * from './create-app-github-link';
export * from './delete-app-github-link';
export * from './retry-app-github-sync';
export * from './popup-url';
