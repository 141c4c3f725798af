export { RootLayout as default, FailedScreen as ErrorBoundary } from '@/root/root-layout';

export const unstable_settings = { initialRouteName: 'index' };
