import { isAiActionWritableField, isCrossBaseField, isLinkField } from './field-predicates';
import { FieldType } from './field-type';

test('a looked-up link is no link', () => {
  expect(isLinkField({ type: FieldType.Link })).toBe(true);
  expect(isLinkField({ type: FieldType.Link, isLookup: true })).toBe(false);
});

test.each([
  ['a link here', { type: FieldType.Link, options: { baseId: 'bseHere' } }, false, true],
  ['a link elsewhere', { type: FieldType.Link, options: { baseId: 'bseThere' } }, true, true],
  ['a link without a base', { type: FieldType.Link, options: {} }, false, false],
  ['a lookup elsewhere', { type: FieldType.Number, options: {}, lookupOptions: { baseId: 'bseThere' } }, true, true],
  ['a rollup elsewhere', { type: FieldType.ConditionalRollup, options: { baseId: 'bseThere' } }, false, false],
])('%s reaches into another base', (_, field, fromHere, fromAnywhere) => {
  expect([isCrossBaseField(field, 'bseHere'), isCrossBaseField(field)]).toEqual([fromHere, fromAnywhere]);
});

test('an AI action writes only where people could', () => {
  const aiConfig = { type: 'summary', modelKey: 'm', sourceFieldId: 'fldA' } as never;
  expect(isAiActionWritableField({ aiConfig })).toBe(true);
  expect(isAiActionWritableField({ aiConfig, isComputed: true })).toBe(false);
  expect(isAiActionWritableField({})).toBe(false);
});
