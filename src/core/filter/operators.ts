import { z } from 'zod';

/** Operators by name, as screens and callers of the API choose them. */
export enum FilterOperator {
  Is = 'is',
  IsNot = 'isNot',
  Contains = 'contains',
  DoesNotContain = 'doesNotContain',
  IsGreater = 'isGreater',
  IsGreaterOrEqual = 'isGreaterOrEqual',
  IsLess = 'isLess',
  IsLessOrEqual = 'isLessOrEqual',
  IsBefore = 'isBefore',
  IsOnOrBefore = 'isOnOrBefore',
  IsAfter = 'isAfter',
  IsOnOrAfter = 'isOnOrAfter',
  IsAnyOf = 'isAnyOf',
  IsNoneOf = 'isNoneOf',
  HasAnyOf = 'hasAnyOf',
  HasAllOf = 'hasAllOf',
  HasNoneOf = 'hasNoneOf',
  IsEmpty = 'isEmpty',
  IsNotEmpty = 'isNotEmpty',
}

/** Operators as the filter query language writes them. A condition with one of these has `isSymbol` set. */
export enum FilterSymbol {
  Equal = '=',
  NotEqual = '!=',
  Greater = '>',
  GreaterOrEqual = '>=',
  Less = '<',
  LessOrEqual = '<=',
  IsNull = 'IS NULL',
  IsNotNull = 'IS NOT NULL',
  Like = 'LIKE',
  NotLike = 'NOT LIKE',
  In = 'IN',
  NotIn = 'NOT IN',
  Has = 'HAS',
}

const known: ReadonlySet<string> = new Set([...Object.values(FilterOperator), ...Object.values(FilterSymbol)]);

const listOperators: ReadonlySet<string> = new Set([
  FilterOperator.IsAnyOf,
  FilterOperator.IsNoneOf,
  FilterOperator.HasAnyOf,
  FilterOperator.HasAllOf,
  FilterOperator.HasNoneOf,
  FilterSymbol.In,
  FilterSymbol.NotIn,
  FilterSymbol.Has,
]);

/** An operator may have been typed with a tab between its words, and the query language keeps the tab. */
const withBlanks = (operator: string) => operator.replaceAll('\t', ' ');

export const operators = z
  .string()
  .refine((operator) => known.has(withBlanks(operator)), { error: ({ input }) => `"${input}" is no filter operator` })
  .meta({ enum: [...known] });

/** Whether the operator compares with a list of values. */
export const takesList = (operator: string) => listOperators.has(withBlanks(operator));
