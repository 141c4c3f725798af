import { COLOR_PALETTE, ColorUtils, getEnumValueIfExists } from './color-utils';
import { Colors } from './colors';
import { contractColorForTheme } from './contract-color';

test.each([
  ['blue', '#0066cc', 'rgba(0,102,204,0.5)', true],
  ['tealDark1', '#004b44', 'rgba(0,75,68,0.5)', true],
  ['grayLight2', '#f5f5f5', 'rgba(245,245,245,0.5)', false],
  ['Blue', null, null, false],
  ['toString', null, null, false],
])('the colour %s', (color, hex, rgba, isLightTextReadable) => {
  expect(ColorUtils.getHexForColor(color)).toBe(hex);
  expect(ColorUtils.getRgbaStringForColor(color, 0.5)).toBe(rgba);
  expect(ColorUtils.shouldUseLightTextOnColor(color)).toBe(isLightTextReadable);
});

test('a text has always the same colour', () => {
  expect(['abc', '', 'a'].map(ColorUtils.getRandomColorFromStr)).toEqual(['blueDark1', 'blueLight2', 'yellowBright']);
  expect(ColorUtils.getRandomHexFromStr('abc')).toBe('#003f87');
});

test('random colours do not repeat until all are used', () => {
  const avoided = Object.values(Colors).slice(0, 47);
  const [first, second, third, ...more] = ColorUtils.randomColor(avoided, 6);
  expect([first, second, third].sort()).toEqual(Object.values(Colors).slice(47).sort());
  expect(more.every((color) => getEnumValueIfExists(Colors, color) === color)).toBe(true);
});

test('the palette has a row for each shade', () => {
  expect(COLOR_PALETTE.map((row) => [row.length, row[0], row[9]])).toEqual([
    [10, 'blueLight2', 'yellowLight2'],
    [10, 'blueLight1', 'yellowLight1'],
    [10, 'blueBright', 'yellowBright'],
    [10, 'blue', 'yellow'],
    [10, 'blueDark1', 'yellowDark1'],
  ]);
});

test.each([
  ['#336699', 'light', '#1A334D'],
  ['#336699', 'dark', '#6699CC'],
  ['rgba(204, 102, 102, 0.2)', 'dark', '#F2D9D9'],
  ['#f00', 'light', '#800000'],
  ['#ff000080', 'dark', '#FF8080'],
  ['#ffffff', 'dark', '#FFFFFF'],
  ['#ccffcc', 'dark', '#FFFFFF'],
  ['blue', 'light', '#003366'],
  ['#000', 'dark', '#000000'],
  ['RebeccaPurple', 'light', '#331A4D'],
  ['rgb(300, 0, 0)', 'light', '#800000'],
])('%s for the %s theme is %s', (color, theme, contracted) => {
  expect(contractColorForTheme(color, theme)).toBe(contracted);
});

test('a text that is no colour is refused', () => {
  expect(() => contractColorForTheme('#12345', 'light')).toThrow('#12345');
});
