import { frontPage, useChromeStore } from './chrome-store';

type State = ReturnType<typeof useChromeStore.getState>;

const start = useChromeStore.getInitialState();

beforeEach(() => {
  useChromeStore.setState(start, true);
  start.register('home');
  start.setStack(['home', 'chat'], 'chat');
  start.setLeaving('chat');
  start.setSlotHeight('home:main', 90);
});

it.each<[string, (state: State) => void]>([
  ['a page that is there', (state) => state.register('home')],
  ['the same stack', (state) => state.setStack(['home', 'chat'], 'chat')],
  ['the same height', (state) => state.setSlotHeight('home:main', 90)],
  ['the end of a closing that is not the current one', (state) => state.clearLeaving('home')],
  ['a page that always had its wash', (state) => state.setBare('home', false)],
  [
    'the top bar of an unknown page',
    (state) => state.setTop('chat', 'main', { backgroundColor: '#fff', backdrop: 'title' }),
  ],
  ['the end of a bottom bar that was not there', (state) => state.clearBottom('home', 'main')],
])('nobody draws again for %s', (_title, action) => {
  const before = useChromeStore.getState();
  action(before);
  expect(useChromeStore.getState()).toBe(before);
});

it('forgets the heights of a page with the page, but not those of a longer id', () => {
  ['home:chat', 'home2:main'].forEach((key) => start.setSlotHeight(key, 50));
  start.unregister('home');
  expect([...useChromeStore.getState().slotHeights.keys()]).toEqual(['home2:main']);
});

it.each([
  ['the focused page', ['a', 'b'], 'b', undefined, 'b'],
  ['the one below a page that closes', ['a', 'b'], 'b', 'b', 'a'],
  ['the closing page where none is below', ['a', 'b'], 'a', 'a', 'a'],
  ['the focused page while a covered one is marked', ['a', 'b'], 'b', 'a', 'b'],
])('in front is %s', (_title, order, focused, leaving, front) => {
  expect(frontPage({ order, focused, leaving })).toBe(front);
});

it.each([
  [
    'keeps the first page, which has declared its bars while it was drawn',
    ['main'],
    (state: State) => state.register('first'),
  ],
  // Such as while its texts are loaded. By then its screen may be here, too, and declare no bars.
  ['forgets a first page that was drawn and never shown', undefined, () => {}],
])('%s', (_title, bars, show) => {
  useChromeStore.setState(start, true);
  start.open('first');
  start.setBottom('first', 'main', 'Bar');
  show(start);
  start.setStack(['root', 'first'], 'first');
  const page = useChromeStore.getState().pages.get('first');
  expect(page && [...page.bottoms.keys()]).toEqual(bars);
});
