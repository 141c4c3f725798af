import { CellValueType } from './cell-value-type';

const { Boolean: Logical, DateTime, Number: Numeric } = CellValueType;

/** The aggregates over the looked-up values, with the kinds of value that each is offered for. */
const aggregates = {
  'countall({values})': 'all',
  'counta({values})': 'all',
  'count({values})': 'all',
  'sum({values})': [Numeric],
  'average({values})': [Numeric],
  'max({values})': [Numeric, DateTime],
  'min({values})': [Numeric, DateTime],
  'and({values})': [Logical],
  'or({values})': [Logical],
  'xor({values})': [Logical],
  'array_join({values})': 'all',
  'array_unique({values})': 'all',
  'array_compact({values})': 'all',
  'concatenate({values})': 'all',
} satisfies Record<string, 'all' | CellValueType[]>;

export type IRollupFunction = keyof typeof aggregates;

export const ROLLUP_FUNCTIONS = Object.keys(aggregates) as IRollupFunction[];

export const getRollupFunctionsByCellValueType = (cellValueType: CellValueType): IRollupFunction[] =>
  ROLLUP_FUNCTIONS.filter((expression) => {
    const types: 'all' | CellValueType[] = aggregates[expression];
    return types === 'all' || types.includes(cellValueType);
  });

export const isRollupFunctionSupportedForCellValueType = (expression: string, cellValueType: CellValueType): boolean =>
  getRollupFunctionsByCellValueType(cellValueType).some((offered) => offered === expression);
