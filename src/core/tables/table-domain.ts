import type { FieldCore, FieldTable } from '@/core/fields/field-core';
import { isLinkField } from '@/core/fields/field-predicates';

import { getLinkFieldId } from './dependency-order';
import { FieldKeyType } from './record';
import { TableFields } from './table-fields';

type TableProperties = Pick<
  TableDomain,
  'id' | 'name' | 'dbTableName' | 'icon' | 'description' | 'lastModifiedTime' | 'baseId' | 'dbViewName'
>;

/** A table in memory: its own properties and its fields. */
export class TableDomain implements FieldTable {
  readonly id: string;
  readonly name: string;
  readonly dbTableName: string;
  readonly icon?: string;
  readonly description?: string;
  readonly lastModifiedTime?: string;
  readonly baseId: string;
  readonly dbViewName?: string;
  readonly fields: TableFields;

  constructor(table: TableProperties & { fields?: Iterable<FieldCore> }) {
    this.id = table.id;
    this.name = table.name;
    this.dbTableName = table.dbTableName;
    this.icon = table.icon;
    this.description = table.description;
    this.lastModifiedTime = table.lastModifiedTime;
    this.baseId = table.baseId;
    this.dbViewName = table.dbViewName;
    this.fields = new TableFields(table.fields);
  }

  getTableNameAndId(): string {
    return `${this.name}_${this.id}`;
  }

  get fieldList(): FieldCore[] {
    return this.fields.fields;
  }

  get fieldMap(): Map<string, FieldCore> {
    return this.fields.toFieldMap();
  }

  createFieldMap(): Map<string, FieldCore> {
    return this.fields.toFieldMap();
  }

  createFieldNameMap(): Map<string, FieldCore> {
    return this.fields.toFieldNameMap();
  }

  get fieldCount(): number {
    return this.fields.length;
  }

  get hasFields(): boolean {
    return !this.fields.isEmpty;
  }

  /** The fields whose id, name or database column is in the projection, or all fields when the projection is empty. */
  getFieldsByProjection(projection?: string[]): FieldCore[] {
    if (!projection?.length) return this.fieldList;
    const wanted = new Set(projection);
    return this.fields.filter(({ id, name, dbFieldName }) => [id, name, dbFieldName].some((key) => wanted.has(key)));
  }

  getFieldsMap(keyType: FieldKeyType): Map<string, FieldCore> {
    switch (keyType) {
      case FieldKeyType.Id:
        return this.fields.toFieldMap();
      case FieldKeyType.Name:
        return this.fields.toFieldNameMap();
      case FieldKeyType.DbFieldName:
        return this.fields.toFieldDbNameMap();
      default:
        throw new Error(`Unsupported field key type: ${keyType}`);
    }
  }

  addField(field: FieldCore): void {
    this.fields.add(field);
  }

  addFields(fields: FieldCore[]): void {
    this.fields.addMany(fields);
  }

  removeField(fieldId: string): boolean {
    return this.fields.remove(fieldId);
  }

  updateField(fieldId: string, field: FieldCore): boolean {
    return this.fields.update(fieldId, field);
  }

  getField(id: string): FieldCore | undefined {
    return this.fields.findById(id);
  }

  getFieldByName(name: string): FieldCore | undefined {
    return this.fields.findByName(name);
  }

  getFieldByDbName(dbFieldName: string): FieldCore | undefined {
    return this.fields.findByDbFieldName(dbFieldName);
  }

  mustGetField(id: string): FieldCore {
    const field = this.getField(id);
    if (!field) throw new Error(`Field ${id} not found`);
    return field;
  }

  hasField(id: string): boolean {
    return this.fields.hasField(id);
  }

  hasFieldName(name: string): boolean {
    return this.fields.hasFieldName(name);
  }

  getPrimaryField(): FieldCore | undefined {
    return this.fields.getPrimaryField();
  }

  getLastModifiedFields(): FieldCore[] {
    return this.fields.getLastModifiedFields();
  }

  getComputedFields(): FieldCore[] {
    return this.fields.getComputedFields();
  }

  getLookupFields(): FieldCore[] {
    return this.fields.getLookupFields();
  }

  getFieldIds(): string[] {
    return this.fields.getIds();
  }

  getFieldNames(): string[] {
    return this.fields.getNames();
  }

  filterFields(predicate: (field: FieldCore) => boolean): FieldCore[] {
    return this.fields.filter(predicate);
  }

  mapFields<T>(change: (field: FieldCore) => T): T[] {
    return this.fields.map(change);
  }

  /**
   * The link fields in the projection, and those through which its other fields read. Without a projection, all link
   * fields of the table.
   */
  getLinkFieldsByProjection(projection?: string[]): FieldCore[] {
    if (!projection) return this.fields.getLinkFields();
    const fieldIds = [...this.expandFieldIdsWithLinkDependencies(projection)];
    return fieldIds.flatMap((id) => this.getField(id) ?? []).filter(isLinkField);
  }

  /**
   * The ids of the foreign tables from which the fields in the projection read, or all fields when the projection is
   * empty.
   */
  getAllForeignTableIds(projection?: string[]): Set<string> {
    if (!projection?.length) return this.fields.getAllForeignTableIds();
    return this.fields.getAllForeignTableIds(this.expandFieldIdsWithLinkDependencies(projection));
  }

  /** Adds to the given ids those of all link fields through which the fields read. Unknown ids stay in the result. */
  expandFieldIdsWithLinkDependencies(fieldIds: string[]): Set<string> {
    const reached = new Set<string>();
    const followed = new Set<string>();
    const stack = [...fieldIds];
    while (stack.length) {
      const id = stack.pop();
      if (!id || reached.has(id)) continue;
      reached.add(id);
      const field = this.getField(id);
      if (!field) continue;
      stack.push(...field.getLinkFields(this, followed).map((link) => link.id));
      // Added by its id, since the table may lack the link field that a lookup names.
      const linkFieldId = getLinkFieldId(field);
      if (linkFieldId) stack.push(linkFieldId);
    }
    return reached;
  }

  clone(): TableDomain {
    return new TableDomain(this);
  }

  toPlainObject() {
    const { id, name, dbTableName, icon, description, lastModifiedTime, baseId, dbViewName, fieldCount } = this;
    const fields = this.fields.toArray();
    return { id, name, dbTableName, icon, description, lastModifiedTime, baseId, dbViewName, fields, fieldCount };
  }
}
