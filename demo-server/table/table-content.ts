/*
 * Keeps the fields, views and records of each table in memory under the table's id. Content is
 * made on first demand: contentOf gives what is stored, or else fills the table from its seed, or
 * from defaults if it has no seed. Creating and copying a table fill it directly. At start the map
 * is emptied, and tables are filled again when next asked for.
 */
import type { BaseNodeResourceType } from '@/api/base-node/base-node-resource-type';
import type { ICreateTableRo } from '@/api/table/create-table';
import type { ITableFullVo } from '@/api/table/table';
import { FieldType } from '@/core/fields/field-type';
import { generateRecordId, generateViewId } from '@/core/id';
import { ViewType } from '@/core/views/view-type';

import { demoId } from '../demo-id';
import { type TreeNode } from '../workspace';
import { newField } from './new-field';
import { atStart } from '../at-start';

export type TableNode = Extract<TreeNode, { resourceType: BaseNodeResourceType.Table }>;

type Content = Pick<ITableFullVo, 'fields' | 'views' | 'records'>;
type NewContent = Pick<ICreateTableRo, 'fields' | 'views' | 'records'>;

const FIELDS = [
  { name: 'Name', type: FieldType.SingleLineText },
  { name: 'Count', type: FieldType.Number },
  { name: 'Status', type: FieldType.SingleSelect },
];

const statusOptions = { choices: [{ name: 'Planned' }, { name: 'Done' }, { name: 'Cancelled' }] };

/**
 * Only the date field has a fixed id; the other fields get new ones whenever the table is filled.
 */
const seeds: Record<string, NewContent> = {
  [demoId('tbl', 1)]: {
    fields: [
      { name: 'Customer', type: FieldType.SingleLineText },
      { id: demoId('fld', 1), name: 'Date', type: FieldType.Date },
      { name: 'Status', type: FieldType.SingleSelect, options: statusOptions },
      { name: 'Notes', type: FieldType.LongText },
    ],
    views: [
      { name: 'This week', type: ViewType.Grid },
      { name: 'By status', type: ViewType.Kanban },
    ],
  },
};

const contents = new Map<string, Content>();
atStart(() => contents.clear());

/** Gives a new table what its creator asks for, and else three fields and a grid. */
export function fillTable({ resourceId, resourceMeta }: TableNode, { fields, views, records = [] }: NewContent = {}) {
  const { createdByUser, createdTime, defaultViewId } = resourceMeta;
  // An empty list counts as none, so a table has at least one field, and likewise one view. The
  // index that map passes on makes the first field the primary one.
  const newFields = (fields?.length ? fields : FIELDS).map(newField);
  // Gives the columns the order of the fields, so the second field gets { order: 1 }. The views
  // share this one object, so a change for a single view has to replace it, not edit it.
  const columnMeta = Object.fromEntries(newFields.map(({ id }, order) => [id, { order }]));
  // In a view, the keys before the spread are defaults that the request may override, and those
  // after it are fixed here. The first view takes the default view id that the node already
  // carries, so the two agree.
  const content: Content = {
    fields: newFields,
    views: (views?.length ? views : [{ type: ViewType.Grid }]).map((view, index) => ({
      name: 'Grid view',
      columnMeta,
      ...view,
      id: index === 0 ? defaultViewId! : generateViewId(),
      createdBy: createdByUser!.id,
      createdTime: createdTime!,
    })),
    records: records.map((record) => ({ ...record, id: generateRecordId() })),
  };
  contents.set(resourceId, content);
  return content;
}

/**
 * Filling also stores the content, so ids generated on the first call stay the same on later ones.
 */
export const contentOf = (table: TableNode): Content =>
  contents.get(table.resourceId) ?? fillTable(table, seeds[table.resourceId]);

/** Gives a new table the fields and views of another one. Its rows follow from them, as those of every table here. */
export function copyTable(table: TableNode, copy: TableNode) {
  const { fields, views } = contentOf(table);
  // Field and view ids are left out, so the copy gets its own. The ids of choices travel inside
  // the options and are kept.
  fillTable(copy, {
    fields: fields.map(({ name, type, description, options }) => ({ name, type, description, options })),
    views: views.map(({ name, type }) => ({ name, type })),
  });
}
