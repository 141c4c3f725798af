import { notifyManager, QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';

import { createScrollPressGuard } from '@/home/scroll-press-guard';
import { SearchRecommendationContent } from '@/home/search/search-recommendation-content';
import { type Recommendations, useSearchRecommendations } from '@/home/search/use-search-recommendations';
import { initI18n } from '@/shell/i18n/i18n';

import { createApp } from '../../demo-server/app';
import { connect } from '../../demo-server/connect';
import { addFault } from '../../demo-server/faults';
import { spaces } from '../../demo-server/workspace';

jest.mock('@/device/key-value-store');

beforeAll(async () => {
  initI18n();
  notifyManager.setNotifyFunction((notify) => act(notify));
  await connect(createApp('dist/web'));
});

const isUnread = () => false;
const actions = { isUnread, liveIds: new Set<string>(), openChat: jest.fn(), prefetchChat: jest.fn() };
const pressGuard = createScrollPressGuard();
const { id: spaceId } = spaces.find(({ name }) => name === 'Support')!;

test('recent chats are offered page after page, up to a limit, and again after a failure', async () => {
  let recommendations!: Recommendations;
  function Search() {
    recommendations = useSearchRecommendations(spaceId, 'all', true, isUnread);
    return <SearchRecommendationContent {...{ recommendations, actions, pressGuard }} />;
  }
  const cache = new QueryClient({ defaultOptions: { queries: { retry: false } } });
  addFault({ path: '/chat/recent', status: 503 });
  render(<Search />, {
    wrapper: ({ children }) => <QueryClientProvider client={cache}>{children}</QueryClientProvider>,
  });
  fireEvent.press(await screen.findByRole('button', { name: 'Retry' }));

  fireEvent.press(await screen.findByRole('button', { name: 'Ticket 1990, Tickets' }), { nativeEvent: {} });
  expect(actions.openChat.mock.lastCall[1]).toMatchObject({ name: 'Ticket 1990' });
  for (const count of [60, 90, 120]) {
    act(() => recommendations.loadMore());
    await waitFor(() => expect(recommendations.rows).toHaveLength(count));
  }
  expect(recommendations.hasMore).toBe(false);
  cache.clear();
});
