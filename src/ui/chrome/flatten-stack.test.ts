import { flattenStack } from './flatten-stack';

it('lists each route before its nested ones and finds the deepest in focus', () => {
  const tabs = { index: 0, routes: [{ key: 'list' }, { key: 'map' }] };
  const unfocused = { index: 0, routes: [{ key: 'old' }] };
  const root = { index: 1, routes: [{ key: 'home', state: unfocused }, { state: tabs }] };
  expect(flattenStack(root)).toEqual({ order: ['home', 'old', 'list', 'map'], focused: 'list' });
});
