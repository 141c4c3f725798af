import { z } from 'zod';

import { viewRoSchema, viewVoSchema } from './view';
import { validateOptionsType } from './view-options';
import { ViewType } from './view-type';

test.each([
  ['a grid needs no options', { type: 'grid' }, []],
  ['a plugin does', { type: 'plugin' }, ['0.options']],
  ['options of the own type', { type: 'calendar', options: { colorConfig: { type: 'field' } } }, []],
  [
    'a value beyond its limits',
    { type: 'grid', options: { fieldNameDisplayLines: 4 } },
    ['0.options.fieldNameDisplayLines'],
  ],
  ['options of another type', { type: 'form', options: { rowHeight: 'tall' } }, ['0.options']],
  ['no type', { name: 'Open tasks' }, ['0.type']],
])('a view to create: %s', (_, body, expected) => {
  const { error } = z.array(viewRoSchema).safeParse([body]);
  expect((error?.issues ?? []).map(({ path }) => path.join('.'))).toEqual(expected);
});

test('an unknown type of view is named', () => {
  const { error } = viewRoSchema.safeParse({ type: 'list' });
  expect(error?.issues).toMatchObject([{ path: ['type'], message: 'Unknown view type: list' }]);
});

test('a view of the server keeps all its settings', () => {
  const view = {
    id: 'viwA',
    name: 'Open tasks',
    type: 'kanban',
    options: { stackFieldId: 'fldA', coverFieldId: null },
    sort: null,
    filter: { conjunction: 'and', filterSet: [{ fieldId: 'fldA', operator: 'is', value: 'open' }] },
    group: [{ fieldId: 'fldA', order: 'desc' }],
    shareMeta: { password: 'abc', submit: { requireLogin: true } },
    createdBy: 'usrA',
    createdTime: '2024-03-05T14:30:00.000Z',
    columnMeta: { fldA: { order: 0.5, visible: true }, fldB: { order: 1 } },
  };
  expect(viewVoSchema.parse(view)).toEqual(view);
});

test('options are checked against the type of their view', () => {
  const options = { isCoverFit: true, isEmptyStackHidden: true };
  expect(() => validateOptionsType(ViewType.Kanban, options)).not.toThrow();
  expect(() => validateOptionsType(ViewType.Gallery, options)).toThrow('isEmptyStackHidden');
  expect(() => validateOptionsType('constructor' as ViewType, {})).toThrow('Unsupported view type: constructor');
});
