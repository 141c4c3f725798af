import { FieldType } from '@/core/fields/field-type';

import { contentOf, type TableNode } from '../table/table-content';

const ROWS = 1000;

const CUSTOMERS = [
  'Ada Okafor',
  'Lindqvist AB',
  '佐藤商店',
  'مكتبة الندى',
  'Bäckerei Huber',
  'Northwind',
  'O’Brien & Sons',
];
const STATES = ['Planned', 'Done', 'Cancelled'];

/** Something that fits the field, the same each time. */
function valueOf(type: FieldType, row: number): string {
  if (type === FieldType.Number) return String((row * 37) % 500);
  if (type === FieldType.Date) return new Date(Date.UTC(2026, 0, 1 + (row % 360))).toISOString().slice(0, 10);
  if (type === FieldType.SingleSelect) return STATES[row % STATES.length];
  if (type === FieldType.LongText) return row % 3 ? '' : 'Call before the visit, and bring the new price list.';
  return `${CUSTOMERS[row % CUSTOMERS.length]} ${row + 1}`;
}

/** The names of the columns, and more rows than fit on any screen. */
export function recordsOf(table: TableNode) {
  const { fields } = contentOf(table);
  const rows = Array.from({ length: ROWS }, (_, row) => fields.map(({ type }) => valueOf(type, row)));
  return { columns: fields.map(({ name }) => name), rows };
}
