import { columnMetaRoSchema, columnMetaSchema, fieldsViewVisibleRoSchema } from './column-meta';

test.each([
  [{ order: 1.5, width: 120, statisticFunc: null }, true, true],
  [{ order: 1, visible: true, required: true }, true, true],
  [{ visible: true }, false, true],
  [{ order: 1, visible: true, hidden: false }, false, false],
  [{ order: 1, statisticFunc: 'none' }, false, false],
])('column settings %j: stored %s, as an update %s', (settings, stored, asUpdate) => {
  expect(columnMetaSchema.safeParse({ fldA: settings }).success).toBe(stored);
  expect(columnMetaRoSchema.safeParse([{ fieldId: 'fldA', columnMeta: settings }]).success).toBe(asUpdate);
});

test('only whole field ids are shown or hidden', () => {
  const accepts = (...fieldIds: string[]) =>
    fieldsViewVisibleRoSchema.safeParse({ viewFields: fieldIds.map((fieldId) => ({ fieldId, hidden: true })) }).success;
  expect(accepts('fld0123456789abcdef')).toBe(true);
  expect(accepts('fld0123456789abcde')).toBe(false);
  expect(accepts()).toBe(false);
});
