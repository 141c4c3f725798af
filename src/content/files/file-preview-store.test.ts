import { presentFiles, presentPendingFile, useFilePreview } from './file-preview-store';

const files = ['a.png', 'b.png', 'c.png'].map((name) => ({ name, url: `https://example.com/${name}` }));
const preview = () => useFilePreview.getState();
const shown = () => preview().files[preview().index]?.name ?? preview().pending?.name;

beforeEach(() => preview().close());

test.each([
  [7, 'c.png'],
  [-1, 'a.png'],
  [undefined, 'a.png'],
])('opens at %s: %s', (index, name) => {
  presentFiles(files, index);
  expect(shown()).toBe(name);
});

test('an empty list opens nothing', () => {
  presentFiles([], 2);
  expect(preview()).toMatchObject({ files: [], index: 0 });
});

test('there is no step past either end', () => {
  presentFiles(files, 1);
  const seen = [1, 1, -1, -1, -1].map((delta) => {
    preview().step(delta);
    return shown();
  });
  expect(seen).toEqual(['c.png', 'c.png', 'b.png', 'a.png', 'a.png']);
});

test('a pending file opens once its address is known', () => {
  const file = presentPendingFile('plan.pdf', 'application/pdf');
  expect(shown()).toBe('plan.pdf');
  file.resolve('https://example.com/plan.pdf');
  expect(preview().files).toEqual([
    { name: 'plan.pdf', mimeType: 'application/pdf', url: 'https://example.com/plan.pdf' },
  ]);
  // The file has opened by now, so a late failure must not close it.
  file.fail();
  expect(shown()).toBe('plan.pdf');
});

test.each([
  ['closed', () => preview().close(), undefined],
  ['opened for the same file again', () => presentPendingFile('plan.pdf'), 'plan.pdf'],
  ['opened for other files', () => presentFiles(files), 'a.png'],
])('when the preview was %s meanwhile, the end of the first fetch changes nothing', (_, goOn, name) => {
  const first = presentPendingFile('plan.pdf');
  goOn();
  const before = preview();
  first.resolve('https://example.com/plan.pdf');
  first.fail();
  expect(preview()).toBe(before);
  expect(shown()).toBe(name);
});
