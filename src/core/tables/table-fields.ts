import type { ConditionalRollupFieldCore } from '@/core/fields/conditional-rollup-field';
import type { FieldCore } from '@/core/fields/field-core';
import { isLinkField } from '@/core/fields/field-predicates';
import { FieldType } from '@/core/fields/field-type';
import type { LinkFieldCore } from '@/core/fields/link-field';

import { inDependencyOrder } from './dependency-order';

/** The foreign table that is named in the field itself. Other lookups and rollups read theirs through a link field. */
function getForeignTableId(field: FieldCore): string | undefined {
  if (field.isConditionalLookup) return field.getConditionalLookupOptions()?.foreignTableId;
  if (field.type === FieldType.ConditionalRollup) return (field as ConditionalRollupFieldCore).getForeignTableId();
  return isLinkField(field) && !field.hasError ? (field as LinkFieldCore).getForeignTableId() : undefined;
}

/**
 * The fields of a table in their order. If an id or name comes twice, the methods that look for one field give the
 * first, and the maps hold the last.
 */
export class TableFields implements Iterable<FieldCore> {
  readonly fields: FieldCore[];

  constructor(fields: Iterable<FieldCore> = []) {
    this.fields = [...fields];
  }

  [Symbol.iterator]() {
    return this.fields[Symbol.iterator]();
  }

  get length(): number {
    return this.fields.length;
  }

  get isEmpty(): boolean {
    return this.length === 0;
  }

  get ordered(): FieldCore[] {
    return inDependencyOrder(this.fields);
  }

  add(field: FieldCore): void {
    this.fields.push(field);
  }

  addMany(fields: FieldCore[]): void {
    fields.forEach((field) => this.add(field));
  }

  remove(fieldId: string): boolean {
    return this.replace(fieldId);
  }

  update(fieldId: string, field: FieldCore): boolean {
    return this.replace(fieldId, field);
  }

  clear(): void {
    this.fields.length = 0;
  }

  findById(id: string): FieldCore | undefined {
    return this.fields.find((field) => field.id === id);
  }

  findByName(name: string): FieldCore | undefined {
    return this.fields.find((field) => field.name === name);
  }

  findByDbFieldName(dbFieldName: string): FieldCore | undefined {
    return this.fields.find((field) => field.dbFieldName === dbFieldName);
  }

  hasField(id: string): boolean {
    return !!this.findById(id);
  }

  hasFieldName(name: string): boolean {
    return !!this.findByName(name);
  }

  getIds(): string[] {
    return this.fields.map((field) => field.id);
  }

  getNames(): string[] {
    return this.fields.map((field) => field.name);
  }

  filter(predicate: (field: FieldCore) => boolean): FieldCore[] {
    return this.fields.filter((field) => predicate(field));
  }

  map<T>(change: (field: FieldCore) => T): T[] {
    return this.fields.map((field) => change(field));
  }

  getPrimaryField(): FieldCore | undefined {
    return this.fields.find((field) => field.isPrimary);
  }

  getLastModifiedFields(): FieldCore[] {
    return this.fields.filter(({ type }) => type === FieldType.LastModifiedTime || type === FieldType.LastModifiedBy);
  }

  getComputedFields(): FieldCore[] {
    return this.fields.filter((field) => field.isComputed);
  }

  getLinkFields(): FieldCore[] {
    return this.fields.filter(isLinkField);
  }

  getLookupFields(): FieldCore[] {
    return this.fields.filter((field) => field.isLookup);
  }

  toArray(): FieldCore[] {
    return [...this.fields];
  }

  toFieldMap(): Map<string, FieldCore> {
    return new Map(this.fields.map((field) => [field.id, field]));
  }

  toFieldNameMap(): Map<string, FieldCore> {
    return new Map(this.fields.map((field) => [field.name, field]));
  }

  toFieldDbNameMap(): Map<string, FieldCore> {
    return new Map(this.fields.map((field) => [field.dbFieldName, field]));
  }

  /** The ids of the foreign tables from which all fields read, or only the fields with these ids. */
  getAllForeignTableIds(fieldIds?: Iterable<string>): Set<string> {
    const wanted = fieldIds && new Set(fieldIds);
    const fields = wanted ? this.fields.filter((field) => wanted.has(field.id)) : this.fields;
    return new Set(fields.flatMap((field) => getForeignTableId(field) || []));
  }

  clone(): TableFields {
    return new TableFields(this.fields);
  }

  private replace(fieldId: string, ...replacement: FieldCore[]): boolean {
    const index = this.fields.findIndex((field) => field.id === fieldId);
    if (index < 0) return false;
    this.fields.splice(index, 1, ...replacement);
    return true;
  }
}
