import {
  aspectRatioToSize,
  getImageSizeCandidates,
  isAspectRatioSupported,
  isImageSizeSupported,
} from './image-dimensions';

const range = { sizeRange: { min: 320, max: 4096, multipleOf: 16, maxPixels: 4_200_000 } };

test.each([
  ['320x320', true],
  ['319x320', false],
  ['4096x1024', true],
  ['2064x2048', false],
  ['1000x1000', false],
  ['0x512', false],
  ['1024X1024', false],
  ['', false],
])('a size within a range: %s is supported: %s', (size, isSupported) => {
  expect(isImageSizeSupported(range, size)).toBe(isSupported);
});

test('a listed size counts although it lies outside the range, and the list alone is offered', () => {
  const listed = { ...range, supportedSizes: ['1000x1000'] };
  expect(isImageSizeSupported(listed, '1000x1000')).toBe(true);
  expect(getImageSizeCandidates(listed)).toEqual(['1000x1000']);
  expect(getImageSizeCandidates({ ...range, supportedSizes: [] })).toHaveLength(21);
  expect(getImageSizeCandidates({})).toEqual([]);
});

const ratios = { supportedAspectRatios: ['4:1'], aspectRatioRange: { min: '3:7', max: '7:3' } };

test.each([
  ['4:1', true],
  ['5:1', false],
  ['9:21', true],
  ['21:9', true],
  ['19.5:9', true],
  ['0:1', false],
  ['1:0', false],
  ['16/9', false],
])('a ratio within a range: %s is supported: %s', (ratio, isSupported) => {
  expect(isAspectRatioSupported(ratios, ratio)).toBe(isSupported);
});

test.each([
  ['16:9', 1024, '1024x576'],
  ['2:3', 1024, '704x1024'],
  ['5:2', 1024, '1024x384'],
  ['1:1', 1000, '1024x1024'],
  ['1:9', 256, '64x256'],
])('%s around %i is %s, and no side vanishes', (ratio, base, size) => {
  expect(aspectRatioToSize(ratio, base)).toBe(size);
});
