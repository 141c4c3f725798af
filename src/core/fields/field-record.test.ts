import { defaultDatetimeFormatting } from '@/core/formatting/datetime-formatting';
import { defaultNumberFormatting } from '@/core/formatting/number-formatting';

import { fieldVoSchema } from './field-record';
import { FieldType } from './field-type';
import { safeParseOptions } from './options-by-type';

const record = { id: 'fldA', name: 'A', cellValueType: 'string', dbFieldType: 'TEXT', dbFieldName: 'a' };
const filter = { fieldId: 'fldF', operator: 'is', value: 'x' };

const storedOptions: Record<FieldType, object> = {
  singleLineText: { showAs: { type: 'email' }, defaultValue: 'a' },
  longText: { showAs: { type: 'markdown' }, defaultValue: null },
  user: { isMultiple: true, shouldNotify: false, defaultValue: ['me'] },
  attachment: {},
  checkbox: { defaultValue: true },
  multipleSelect: { choices: [{ id: 'choA', name: ' a ', color: 'old' }], defaultValue: ['a'] },
  singleSelect: { choices: [{ id: 'choA', name: '', color: 'red' }], preventAutoNewOptions: true, defaultValue: null },
  date: { formatting: defaultDatetimeFormatting, defaultValue: 'now' },
  number: { formatting: defaultNumberFormatting, showAs: { type: 'line', color: 'red' }, defaultValue: 0 },
  rating: { icon: 'star', color: 'redBright', max: 5 },
  formula: { expression: '1', timeZone: 'Europe/Paris', formatting: defaultNumberFormatting },
  rollup: { expression: 'sum({values})', formatting: defaultNumberFormatting },
  conditionalRollup: { expression: 'sum({values})', foreignTableId: 'tblA', lookupFieldId: 'fldB', filter, limit: 5 },
  link: {
    relationship: 'manyOne',
    foreignTableId: 'tblA',
    lookupFieldId: 'fldB',
    fkHostTableName: 'keys',
    selfKeyName: 'self',
    foreignKeyName: 'foreign',
    filterByViewId: null,
    filter,
  },
  createdTime: { expression: 'CREATED_TIME()', formatting: defaultDatetimeFormatting },
  lastModifiedTime: {
    expression: 'LAST_MODIFIED_TIME()',
    formatting: defaultDatetimeFormatting,
    trackedFieldIds: ['fldB'],
  },
  createdBy: {},
  lastModifiedBy: { trackedFieldIds: ['fldB'] },
  autoNumber: { expression: 'AUTO_NUMBER()' },
  button: { label: 'Go', color: 'teal', maxCount: 1, workflow: { id: 'wflA', isActive: true }, confirm: null },
};

test.each(Object.values(FieldType))('the options of a stored %s field lose nothing', (type) => {
  const options = storedOptions[type];
  expect(fieldVoSchema.parse({ ...record, type, options }).options).toEqual(options);
  expect(safeParseOptions(type, options).data).toEqual(options);
});

test.each([FieldType.SingleSelect, FieldType.Number, FieldType.Formula, FieldType.LastModifiedTime])(
  'what a newer server adds to the options of a %s field changes nothing else',
  (type) => {
    const options = { ...storedOptions[type], newOption: 1 };
    expect(fieldVoSchema.parse({ ...record, type, options }).options).toEqual(options);
  },
);

test('a stored field tracks a list of fields or none', () => {
  const stored = { ...record, type: 'lastModifiedTime', options: { trackedFieldIds: 'fldB' } };
  expect(fieldVoSchema.safeParse(stored).success).toBe(false);
});

test.each([[{ hasOrderColumn: true }], [{ formulaSafetyVersion: 1 }], [{ persistedAsGeneratedColumn: false }], [{}]])(
  'the metadata %j arrive as they were sent',
  (meta) => {
    expect(fieldVoSchema.parse({ ...record, type: 'link', options: {}, meta }).meta).toEqual(meta);
  },
);

test('null is read as absent', () => {
  const absent = { description: null, meta: null, lookupOptions: null, notNull: null, computeMeta: null };
  expect(fieldVoSchema.parse({ ...record, type: 'attachment', options: {}, ...absent })).toEqual({
    ...record,
    type: 'attachment',
    options: {},
  });
});
