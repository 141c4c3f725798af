import { act, fireEvent, render, renderHook, screen, waitFor } from '@testing-library/react-native';

import { useRecentChats } from '@/data/chats/use-recent-chats';
import { createScrollPressGuard } from '@/home/scroll-press-guard';
import { SearchRecommendationContent } from '@/home/search/search-recommendation-content';
import { type Recommendations, useSearchRecommendations } from '@/home/search/use-search-recommendations';

import { addFault } from '../../demo-server/faults';
import { spaces } from '../../demo-server/workspace';
import { beginOnDemoServer, cache, CacheProvider } from '../demo-client';

beginOnDemoServer();

const isUnread = () => false;
const actions = { isUnread, statusOf: () => undefined, openChat: jest.fn(), prefetchChat: jest.fn() };
const pressGuard = createScrollPressGuard();
const { id: spaceId } = spaces.find(({ name }) => name === 'Support')!;

test('recent chats are offered page after page, up to a limit, and again after a failure', async () => {
  let recommendations!: Recommendations;
  function Search() {
    recommendations = useSearchRecommendations(spaceId, 'all', true, isUnread);
    return <SearchRecommendationContent {...{ recommendations, actions, pressGuard }} />;
  }
  addFault({ path: '/chat/recent', status: 503 });
  render(<Search />, { wrapper: CacheProvider });
  fireEvent.press(await screen.findByRole('button', { name: 'Retry' }));

  fireEvent.press(await screen.findByRole('button', { name: 'Ticket 1990, Tickets' }), { nativeEvent: {} });
  expect(actions.openChat.mock.lastCall[1]).toMatchObject({ name: 'Ticket 1990' });
  for (const count of [60, 90, 120]) {
    act(() => recommendations.loadMore());
    await waitFor(() => expect(recommendations.rows).toHaveLength(count));
  }
  expect(recommendations.hasMore).toBe(false);
});

test('where the latest chats are all of another kind, older ones are looked through, also behind a read under way', async () => {
  const recent = renderHook(() => useRecentChats(spaceId, true), { wrapper: CacheProvider }).result;
  await waitFor(() => expect(recent.current.rows).toHaveLength(30));
  void cache.invalidateQueries();
  const search = renderHook(() => useSearchRecommendations(spaceId, 'apps', true, isUnread), {
    wrapper: CacheProvider,
  });
  await waitFor(() => expect(search.result.current.rows).toHaveLength(120));
});
