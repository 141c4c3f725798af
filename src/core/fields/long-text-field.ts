import { z } from 'zod';

import type { FieldVisitor } from './field-visitor';
import { longTextShowAsSchema } from './show-as';
import { TextAbstractCore } from './text-abstract-field';

export const longTextCelValueSchema = z.string();
export type ILongTextCellValue = z.infer<typeof longTextCelValueSchema>;

export const longTextFieldOptionsSchema = z.object({
  showAs: longTextShowAsSchema.nullable().optional(),
  defaultValue: z.string().trim().nullable().optional(),
});
export type ILongTextFieldOptions = z.infer<typeof longTextFieldOptionsSchema>;

export class LongTextFieldCore extends TextAbstractCore {
  override options!: ILongTextFieldOptions;

  static defaultOptions(): ILongTextFieldOptions {
    return {};
  }

  convertStringToCellValue(text?: string | null): ILongTextCellValue | null {
    return this.isLookup || !text ? null : text.trim();
  }

  validateOptions() {
    return longTextFieldOptionsSchema.safeParse(this.options);
  }

  accept<T>(visitor: FieldVisitor<T>): T {
    return visitor.visitLongTextField(this);
  }
}
