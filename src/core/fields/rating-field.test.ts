import { RatingFieldCore } from './rating-field';

const field = Object.assign(new RatingFieldCore(), { options: RatingFieldCore.defaultOptions() });

test.each([
  ['4.5', 5, 5],
  ['2.4', 2, 2],
  ['7', 5, 7],
  ['99', 5, 10],
  ['0', 0, 0],
  ['none', null, null],
])('%j is %j of 5, and %j where no bound is set', (text, rating, unbound) => {
  expect([field.convertStringToCellValue(text), field.repair(text)]).toEqual([rating, rating]);
  expect(new RatingFieldCore().convertStringToCellValue(text)).toBe(unbound);
});

test('a rating is a whole number within its bounds', () => {
  const accepted = [0, 1, 2.5, 5, 6, null].filter((value) => field.validateCellValue(value).success);
  expect(accepted).toEqual([1, 5, null]);
});

test.each([{ max: 11 }, { max: 0 }, { color: 'blue' }, { icon: 'cloud' }])('the options %j are refused', (wrong) => {
  expect(field.validateOptions().success).toBe(true);
  const other = Object.assign(new RatingFieldCore(), { options: { ...field.options, ...wrong } });
  expect(other.validateOptions().success).toBe(false);
});
