import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { ScrollView, TextInput } from 'react-native';

import { apiClient } from '@/api/api-client';
import type { ISpaceHomeProject } from '@/api/space-home/get-space-home';
import { HOME_PAGE_SIZE } from '@/data/lists/home-pages';
import { ChatList } from '@/home/list/chat-list';
import type { HomeFilter } from '@/home/model/home-filter';
import { useHomeModel } from '@/home/model/use-home-model';
import { createScrollPressGuard } from '@/home/scroll-press-guard';
import { usePrefs } from '@/shell/prefs';

import { addFault } from '../../demo-server/faults';
import { bases, spaces } from '../../demo-server/workspace';
import { beginOnDemoServer, cache, CacheProvider } from '../demo-client';

jest.mock('expo-router', () => ({
  useRouter: () => ({}),
  useNavigationContainerRef: () => undefined,
}));

beginOnDemoServer();
// The base that was shared with the user alone shows in every space, and has apps.
beforeEach(() => void (bases.find(({ name }) => name === 'Trade fair 2027')!.roles = {}));

const pressGuard = createScrollPressGuard();
const insets = { top: 0, bottom: 0, indicator: { top: 0, bottom: 0 } };

function Page({ filter }: { filter: HomeFilter }) {
  const model = useHomeModel(400);
  return (
    <>
      <TextInput aria-label="Search" onChangeText={model.setQuery} />
      <ChatList active {...{ model, filter, insets, pressGuard }} />
    </>
  );
}

/** Shows a page on a screen that it does not fill. */
function openPage(spaceName: string, filter: HomeFilter) {
  usePrefs.setState({ currentSpaceId: spaces.find(({ name }) => name === spaceName)!.id, homeFilter: filter });
  render(<Page filter={filter} />, { wrapper: CacheProvider });
  const view = screen.UNSAFE_getByType(ScrollView);
  fireEvent(view, 'layout', { nativeEvent: { layout: { height: 900 } } });
  fireEvent(view, 'contentSizeChange', 400, 450);
}

/** Waits for the first text. Says whether the second one was there before it. */
async function findAfter(text: string, other: string) {
  let wasThere = false;
  await waitFor(() => {
    wasThere ||= screen.queryByText(other) !== null;
    screen.getByText(text);
  });
  return wasThere;
}

test('a space is said to have no apps only once all of its bases are known', async () => {
  const NONE = 'No apps in this space yet';
  // The first page of each of the three tabs arrives, and the request after them is refused.
  addFault({ path: '/home', times: 3 });
  addFault({ path: '/home', status: 503 });
  openPage('Agency', 'apps');
  expect(await findAfter('The server is not available', NONE)).toBe(false);
  fireEvent.press(screen.getByRole('button', { name: 'Retry' }));
  await screen.findByText(NONE);
});

test('a page of bases that are there already does not end the search for more', async () => {
  let known: ISpaceHomeProject[] | undefined;
  const repeat = apiClient.interceptors.response.use(({ data, ...response }) => {
    const { tab, offset } = response.config.params ?? {};
    if (tab !== 'apps') return { ...response, data };
    known ??= data.projects;
    return { ...response, data: { total: 99, projects: offset > HOME_PAGE_SIZE ? [] : known } };
  });
  openPage('Agency', 'apps');
  await screen.findByText('No apps in this space yet');
  apiClient.interceptors.response.eject(repeat);
});

test('a search is said to find nothing only once all chats are known', async () => {
  openPage('Okafor & Lindqvist', 'all');
  await screen.findByText('Customer onboarding');
  addFault({ path: '/chat/history', delayMs: 200, times: 9 });
  fireEvent.changeText(screen.getByLabelText('Search'), 'week 1 ');
  expect(await findAfter('Open tickets, week 1', 'Nothing matches')).toBe(false);
});

test('a page that does not fill the screen is read anew when the user pulls it down', async () => {
  openPage('Agency', 'all');
  await screen.findByText('Client 1');
  await waitFor(() => expect(cache.isFetching()).toBe(0));
  const rename = apiClient.interceptors.response.use((response) => {
    response.data?.projects?.forEach(({ base }: ISpaceHomeProject) => (base.name += ' (new)'));
    return response;
  });
  const { refreshControl } = screen.UNSAFE_getByType(ScrollView).props;
  await act(async () => refreshControl.props.onRefresh());
  await screen.findByText('Client 1 (new)');
  apiClient.interceptors.response.eject(rename);
});

test('the results of a search can be tapped even if the list was still scrolling when the search began', async () => {
  openPage('Okafor & Lindqvist', 'all');
  await screen.findByText('Customer onboarding');
  fireEvent(screen.UNSAFE_getByType(ScrollView), 'momentumScrollBegin');
  fireEvent.changeText(screen.getByLabelText('Search'), 'week 1 ');
  await screen.findByText('Open tickets, week 1');
  const touch = { identifier: 1, pageX: 0, pageY: 0 };
  pressGuard.startTouch(touch);
  pressGuard.startTouch(touch);
  expect(pressGuard.canPress(touch)).toBe(true);
});

test('the runs of a routine, which all have its name, are told apart by their times', async () => {
  openPage('Okafor & Lindqvist', 'routines');
  const runs = await screen.findAllByRole('button', { name: /^Morning summary, .* ago$/ });
  expect(new Set(runs.map((run) => run.props.accessibilityLabel)).size).toBe(2);
});
