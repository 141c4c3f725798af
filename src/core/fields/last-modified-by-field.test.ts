import { LastModifiedByFieldCore } from './last-modified-by-field';

test.each([
  [['fldA', 'fldB'], 'fldA', true],
  [['fldA', 'fldB'], 'fldC', false],
  [[], 'fldC', true],
  [undefined, 'fldC', true],
])('a field that tracks %j follows a change of %s: %s', (trackedFieldIds, changed, isFollowed) => {
  const field = Object.assign(new LastModifiedByFieldCore(), { options: { trackedFieldIds } });
  expect(field.shouldUpdate(new Set([changed]))).toBe(isFollowed);
});
