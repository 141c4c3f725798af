import type { FieldCore } from './field-core';
import type { IFieldVo } from './field-record';
import { FieldType } from './field-type';
import type { LinkFieldCore } from './link-field';

type Typed = Pick<IFieldVo, 'type'>;
type MaybeLookup = Typed & Pick<IFieldVo, 'isLookup'>;
type Configured = Typed & { options?: unknown; lookupOptions?: unknown };
type Fillable = Pick<IFieldVo, 'aiConfig' | 'isComputed' | 'isLookup' | 'isConditionalLookup'>;

type LinkOf<Field> = Field extends FieldCore ? LinkFieldCore : { type: FieldType.Link };

const typesWithExpression: ReadonlySet<FieldType> = new Set([
  FieldType.Formula,
  FieldType.AutoNumber,
  FieldType.LastModifiedTime,
  FieldType.CreatedTime,
]);

export const isFormulaField = ({ type }: Typed) => type === FieldType.Formula;

/** A looked-up link is no link: its cells come from another table. */
export const isLinkField = <Field extends MaybeLookup>(field: Field): field is Field & LinkOf<Field> =>
  field.type === FieldType.Link && !field.isLookup;

export const isFieldHasExpression = ({ type }: Typed) => typesWithExpression.has(type);

/** Whether the field reads from another base than this one. Without a `baseId`, whether it names any base. */
export const isCrossBaseField = ({ type, options, lookupOptions }: Configured, baseId?: string): boolean => {
  const reaches = (settings: unknown) => {
    const target = (settings as { baseId?: string } | null | undefined)?.baseId;
    return Boolean(target) && target !== baseId;
  };
  return (type === FieldType.Link && reaches(options)) || reaches(lookupOptions);
};

export const hasCrossBaseField = (fields: Configured[], baseId?: string) =>
  fields.some((field) => isCrossBaseField(field, baseId));

/** Whether an AI action may write into the field. */
export const isAiActionWritableField = ({ aiConfig, isComputed, isLookup, isConditionalLookup }: Fillable) =>
  Boolean(aiConfig) && !isComputed && !isLookup && !isConditionalLookup;
