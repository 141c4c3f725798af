import { getFormulaPrompt } from './get-formula-prompt';

test("the prompt holds the user's words unchanged, and every function with its return type", () => {
  const lines = getFormulaPrompt('Add $&,\nplease', [{ name: '<Tax>' }, { name: '$1' }], true).split('\n');
  const from = (text: string, count: number) => lines.slice(lines.indexOf(text), lines.indexOf(text) + count);
  expect(from('  <fields>', 4)).toEqual(['  <fields>', '  <Tax>', '$1', '  </fields>']);
  expect(from('  <prompt>', 4)).toEqual(['  <prompt>', '  Add $&,', 'please', '  </prompt>']);
  const gap = ' '.repeat(9);
  expect(from('  <functions>', 7)).toEqual([
    '  <functions>',
    '  ',
    `${gap}- Definition:SUM(number1, [number2, ...])`,
    `${gap}- ReturnsType: number`,
    gap,
    '',
    `${gap}- Definition:AVERAGE(number1, [number2, ...])`,
  ]);
  expect([lines[0], lines.at(-1)]).toEqual(['', '  ']);
});
