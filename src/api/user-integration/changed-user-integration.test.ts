import { findChangedUserIntegration, userIntegrationBaseline } from './changed-user-integration';
import { UserIntegrationProvider } from './user-integration-provider';

const { Gmail, Slack } = UserIntegrationProvider;

const held = (id: string, connectedTime?: string, own = {}) => ({
  id,
  provider: Gmail,
  hasSecret: true,
  connectedTime,
  ...own,
});

const MONDAY = '2025-06-02T08:00:00.000Z';
const TUESDAY = '2025-06-03T08:00:00.000Z';

test.each([
  ['a new account', [held('a', MONDAY)], [held('a', MONDAY), held('b')], 'b'],
  ['a new account without its authorisation', [], [held('a', MONDAY, { hasSecret: false })], undefined],
  ['an account authorised again', [held('a', MONDAY)], [held('a', TUESDAY)], 'a'],
  ['an account connected for the first time', [held('a')], [held('a', MONDAY)], 'a'],
  ['an account as it was', [held('a', MONDAY)], [held('a', MONDAY)], undefined],
  ['an account whose time was unreadable', [held('a', 'soon')], [held('a', MONDAY)], undefined],
  ['an account whose time became unreadable', [held('a', MONDAY)], [held('a', 'soon')], undefined],
  ['the first of two', [], [held('b', MONDAY), held('a', TUESDAY)], 'b'],
  ['an account of another service', [], [held('a', MONDAY, { provider: Slack })], undefined],
  ['an account known from another service', [held('a', MONDAY, { provider: Slack })], [held('a', MONDAY)], 'a'],
])('a connect session found %s', (_, before, after, changed) => {
  expect(findChangedUserIntegration(after, Gmail, userIntegrationBaseline(before, Gmail))?.id).toBe(changed);
});
