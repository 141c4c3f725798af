import { type QueryClient, QueryClientProvider } from '@tanstack/react-query';
import type { PropsWithChildren } from 'react';

const caches = new Set<QueryClient>();

// A full cache would keep the process alive for days, until its entries expire.
afterAll(() => caches.forEach((cache) => cache.clear()));

/**
 * Gives the options for `render` and `renderHook` with which a component reads from this cache. The cache is emptied after the
 * last test.
 */
export function withCache(cache: QueryClient) {
  caches.add(cache);
  const wrapper = ({ children }: PropsWithChildren) => (
    <QueryClientProvider client={cache}>{children}</QueryClientProvider>
  );
  return { wrapper };
}
