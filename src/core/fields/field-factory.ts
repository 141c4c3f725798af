import { AttachmentFieldCore } from './attachment-field';
import { AutoNumberFieldCore } from './auto-number-field';
import { ButtonFieldCore } from './button-field';
import { CheckboxFieldCore } from './checkbox-field';
import { ConditionalRollupFieldCore } from './conditional-rollup-field';
import { CreatedByFieldCore } from './created-by-field';
import { CreatedTimeFieldCore } from './created-time-field';
import { DateFieldCore } from './date-field';
import type { FieldCore } from './field-core';
import type { IFieldVo } from './field-record';
import { FieldType } from './field-type';
import { FormulaFieldCore } from './formula-field';
import { LastModifiedByFieldCore } from './last-modified-by-field';
import { LastModifiedTimeFieldCore } from './last-modified-time-field';
import { LinkFieldCore } from './link-field';
import { LongTextFieldCore } from './long-text-field';
import { MultipleSelectFieldCore } from './multiple-select-field';
import { NumberFieldCore } from './number-field';
import { RatingFieldCore } from './rating-field';
import { RollupFieldCore } from './rollup-field';
import { SingleLineTextFieldCore } from './single-line-text-field';
import { SingleSelectFieldCore } from './single-select-field';
import { UserFieldCore } from './user-field';

const coreByType: Record<FieldType, new () => FieldCore> = {
  [FieldType.SingleLineText]: SingleLineTextFieldCore,
  [FieldType.LongText]: LongTextFieldCore,
  [FieldType.User]: UserFieldCore,
  [FieldType.Attachment]: AttachmentFieldCore,
  [FieldType.Checkbox]: CheckboxFieldCore,
  [FieldType.MultipleSelect]: MultipleSelectFieldCore,
  [FieldType.SingleSelect]: SingleSelectFieldCore,
  [FieldType.Date]: DateFieldCore,
  [FieldType.Number]: NumberFieldCore,
  [FieldType.Rating]: RatingFieldCore,
  [FieldType.Formula]: FormulaFieldCore,
  [FieldType.Rollup]: RollupFieldCore,
  [FieldType.ConditionalRollup]: ConditionalRollupFieldCore,
  [FieldType.Link]: LinkFieldCore,
  [FieldType.CreatedTime]: CreatedTimeFieldCore,
  [FieldType.LastModifiedTime]: LastModifiedTimeFieldCore,
  [FieldType.CreatedBy]: CreatedByFieldCore,
  [FieldType.LastModifiedBy]: LastModifiedByFieldCore,
  [FieldType.AutoNumber]: AutoNumberFieldCore,
  [FieldType.Button]: ButtonFieldCore,
};

/** The field of a record. A lookup has the class of the type that it looks up. */
export const createFieldCore = (record: IFieldVo): FieldCore => Object.assign(new coreByType[record.type](), record);
