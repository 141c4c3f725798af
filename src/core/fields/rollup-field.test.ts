import { CellValueType } from './cell-value-type';
import { ConditionalRollupFieldCore } from './conditional-rollup-field';
import { RollupFieldCore } from './rollup-field';
import { getRollupFunctionsByCellValueType, ROLLUP_FUNCTIONS } from './rollup-functions';

const { Boolean: Logical, DateTime, Number: Numeric, String: Text } = CellValueType;

test.each([
  ['countall({values})', DateTime, Numeric, false],
  ['average({values})', Numeric, Numeric, false],
  ['max({values})', DateTime, DateTime, false],
  ['min({values})', Numeric, Numeric, false],
  ['xor({values})', Logical, Logical, false],
  ['array_join({values})', Numeric, Text, false],
  ['array_unique({values})', DateTime, DateTime, true],
  ['array_compact({values})', Logical, Logical, true],
  ['concatenate({values})', DateTime, Text, false],
])('%s of %s values gives %s, as a list %s', (expression, type, cellValueType, isMultipleCellValue) => {
  for (const Core of [RollupFieldCore, ConditionalRollupFieldCore]) {
    expect(Core.getParsedValueType(expression, type, true)).toEqual({ cellValueType, isMultipleCellValue });
  }
});

/** The values of one cell, and what each aggregate that is offered for their type makes of them. */
const cells: [CellValueType, unknown[], unknown[]][] = [
  [Numeric, [3, 1, 3], [3, 3, 3, 7, 7 / 3, 3, 1, '3, 1, 3', [3, 1], [3, 1, 3], '3, 1, 3']],
  [Text, ['b', '', 'b'], [3, 2, 0, 'b, b', ['b', ''], ['b', 'b'], 'b, b']],
  [Logical, [true, false], [2, 2, 0, false, true, true, 'true, false', [true, false], [true, false], 'true, false']],
];

test.each(cells)('every aggregate that is offered for %s values', (cellValueType, values, expected) => {
  const lookedUp = Object.assign(new RollupFieldCore(), { id: 'values', cellValueType, isMultipleCellValue: true });
  const results = getRollupFunctionsByCellValueType(cellValueType).map((expression) => {
    const rollup = Object.assign(new RollupFieldCore(), { options: { expression } });
    return rollup.evaluate(new Map([['values', lookedUp]]), { fields: { values } }).value;
  });
  expect(results).toEqual(expected.map((value) => (typeof value === 'number' ? expect.closeTo(value, 10) : value)));
});

test('a new rollup counts all', () => {
  const options = ConditionalRollupFieldCore.defaultOptions(Numeric);
  expect(options.expression).toBe(ROLLUP_FUNCTIONS[0]);
  const rollup = Object.assign(new ConditionalRollupFieldCore(), { options, cellValueType: Numeric });
  expect(rollup.validateOptions().success).toBe(true);
});
