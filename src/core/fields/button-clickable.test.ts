import { checkButtonClickable } from './button-clickable';
import type { IButtonFieldOptions } from './button-field';

const workflow = { id: 'wflA', isActive: true };

test.each([
  [{ workflow, maxCount: 3 }, 2, true],
  [{ workflow, maxCount: 3 }, 3, false],
  [{ workflow, maxCount: 0 }, 9, true],
  [{ workflow }, undefined, true],
  [{ workflow: { ...workflow, isActive: false } }, 0, false],
  [{ workflow: { isActive: true } }, 0, false],
  [{}, 0, false],
])('a button with %j, clicked %s times, can be clicked: %s', (options, count, expected) => {
  const cellValue = count === undefined ? undefined : { count };
  expect(checkButtonClickable(options as IButtonFieldOptions, cellValue)).toBe(expected);
});
