export { ErrorBoundary } from 'expo-router';

export { RootLayout as default } from '@/shell/root/root-layout';

export const unstable_settings = { initialRouteName: 'index' };
