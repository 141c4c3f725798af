import { FilterOperator } from './operators';

const { Is, IsNot, Contains, DoesNotContain, IsAnyOf, IsNoneOf, HasAnyOf, HasAllOf, HasNoneOf } = FilterOperator;
const { IsGreater, IsGreaterOrEqual, IsLess, IsLessOrEqual } = FilterOperator;
const { IsBefore, IsOnOrBefore, IsAfter, IsOnOrAfter } = FilterOperator;

const operatorsByContent = {
  text: [Is, IsNot, Contains, DoesNotContain],
  'a number': [Is, IsNot, IsGreater, IsGreaterOrEqual, IsLess, IsLessOrEqual],
  'a date, given in ISO 8601': [Is, IsNot, IsBefore, IsOnOrBefore, IsAfter, IsOnOrAfter],
  'a checkbox': [Is],
  'one choice, user or linked record': [Is, IsNot, IsAnyOf, IsNoneOf],
  'several choices, users or linked records': [HasAnyOf, HasAllOf, HasNoneOf],
};

export const FILTER_DESCRIPTION = `The conditions that a record must meet: one condition, or a group that joins conditions and groups with "and" or "or". A condition compares the field \`fieldId\` with \`value\`. The operator depends on what the field holds:

${Object.entries(operatorsByContent)
  .map(([content, operators]) => `- ${content}: ${operators.join(', ')}`)
  .join('\n')}
- anything: ${FilterOperator.IsEmpty}, ${FilterOperator.IsNotEmpty}, with the value null

Example: {"conjunction": "and", "filterSet": [{"fieldId": "fldXXXXXXX", "operator": "is", "value": "Completed"}]}`;
