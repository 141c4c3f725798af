import type { FieldCore } from '@/core/fields/field-core';
import { FieldType } from '@/core/fields/field-type';
import type { FormulaFieldCore } from '@/core/fields/formula-field';
import { isLinkLookupOptions } from '@/core/fields/lookup-options';

/** The link field through which a lookup or rollup reads. */
export const getLinkFieldId = ({ lookupOptions }: FieldCore): string | undefined =>
  isLinkLookupOptions(lookupOptions) ? lookupOptions.linkFieldId : undefined;

function getDependencies(field: FieldCore): string[] {
  const { type, isLookup } = field;
  if (type === FieldType.Formula && !isLookup) return (field as FormulaFieldCore).getReferenceFieldIds();
  const readsLink = isLookup || type === FieldType.Rollup || type === FieldType.ConditionalRollup;
  const linkFieldId = getLinkFieldId(field);
  return readsLink && linkFieldId ? [linkFieldId] : [];
}

/**
 * Puts every field behind the fields that it reads, and else keeps the given order. The fields of a cycle come last,
 * with those that read them. Of several fields with one id only the last counts.
 */
export function inDependencyOrder(fields: FieldCore[]): FieldCore[] {
  const lastIndex = new Map(fields.map((field, index) => [field.id, index]));
  const waiting = fields.filter((field, index) => lastIndex.get(field.id) === index);
  const dependencies = new Map(waiting.map((field) => [field.id, getDependencies(field)]));
  const isReady = ({ id }: FieldCore) => dependencies.get(id)!.every((one) => one === id || !dependencies.has(one));

  const ordered: FieldCore[] = [];
  let next: number;
  while ((next = waiting.findIndex(isReady)) >= 0) {
    const [field] = waiting.splice(next, 1);
    dependencies.delete(field.id);
    ordered.push(field);
  }
  return [...ordered, ...waiting];
}
