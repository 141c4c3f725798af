import type { AttachmentFieldCore } from './attachment-field';
import type { AutoNumberFieldCore } from './auto-number-field';
import type { ButtonFieldCore } from './button-field';
import type { CheckboxFieldCore } from './checkbox-field';
import type { ConditionalRollupFieldCore } from './conditional-rollup-field';
import type { CreatedByFieldCore } from './created-by-field';
import type { CreatedTimeFieldCore } from './created-time-field';
import type { DateFieldCore } from './date-field';
import type { FormulaFieldCore } from './formula-field';
import type { LastModifiedByFieldCore } from './last-modified-by-field';
import type { LastModifiedTimeFieldCore } from './last-modified-time-field';
import type { LinkFieldCore } from './link-field';
import type { LongTextFieldCore } from './long-text-field';
import type { MultipleSelectFieldCore } from './multiple-select-field';
import type { NumberFieldCore } from './number-field';
import type { RatingFieldCore } from './rating-field';
import type { RollupFieldCore } from './rollup-field';
import type { SingleLineTextFieldCore } from './single-line-text-field';
import type { SingleSelectFieldCore } from './single-select-field';
import type { UserFieldCore } from './user-field';

/** One operation for each field type; a field's `accept` calls the one of its own type. */
export interface FieldVisitor<T> {
  visitSingleLineTextField(field: SingleLineTextFieldCore): T;
  visitLongTextField(field: LongTextFieldCore): T;
  visitUserField(field: UserFieldCore): T;
  visitAttachmentField(field: AttachmentFieldCore): T;
  visitCheckboxField(field: CheckboxFieldCore): T;
  visitMultipleSelectField(field: MultipleSelectFieldCore): T;
  visitSingleSelectField(field: SingleSelectFieldCore): T;
  visitDateField(field: DateFieldCore): T;
  visitNumberField(field: NumberFieldCore): T;
  visitRatingField(field: RatingFieldCore): T;
  visitFormulaField(field: FormulaFieldCore): T;
  visitRollupField(field: RollupFieldCore): T;
  visitConditionalRollupField(field: ConditionalRollupFieldCore): T;
  visitLinkField(field: LinkFieldCore): T;
  visitCreatedTimeField(field: CreatedTimeFieldCore): T;
  visitLastModifiedTimeField(field: LastModifiedTimeFieldCore): T;
  visitCreatedByField(field: CreatedByFieldCore): T;
  visitLastModifiedByField(field: LastModifiedByFieldCore): T;
  visitAutoNumberField(field: AutoNumberFieldCore): T;
  visitButtonField(field: ButtonFieldCore): T;
}
