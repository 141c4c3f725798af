import { type QueryClient, QueryClientProvider } from '@tanstack/react-query';
import type { PropsWithChildren } from 'react';

const caches = new Set<QueryClient>();

// A cache would keep the process alive until it forgets by itself, which takes days.
afterAll(() => caches.forEach((cache) => cache.clear()));

/** Options of `render` and `renderHook`: what they draw reads from this cache, which is emptied after the last test. */
export function withCache(cache: QueryClient) {
  caches.add(cache);
  const wrapper = ({ children }: PropsWithChildren) => (
    <QueryClientProvider client={cache}>{children}</QueryClientProvider>
  );
  return { wrapper };
}
