import * as ui from '.';

// A helper that a member exports for its own use would become a name that others may come to rely on.
test('the design system has 97 public names', () => {
  expect(Object.keys(ui)).toHaveLength(97);
});
