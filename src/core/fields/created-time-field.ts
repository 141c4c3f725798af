import { defaultDatetimeFormatting, type IDatetimeFormatting } from '@/core/formatting/datetime-formatting';

import type { FieldVisitor } from './field-visitor';
import { FormulaAbstractCore } from './formula-abstract-field';
import {
  createdTimeFieldOptionsRoSchema,
  type ICreatedTimeFieldOptions,
  type ICreatedTimeFieldOptionsRo,
} from './time-field-options';

export class CreatedTimeFieldCore extends FormulaAbstractCore {
  override options!: ICreatedTimeFieldOptions;

  static defaultOptions(): ICreatedTimeFieldOptionsRo {
    return { formatting: { ...defaultDatetimeFormatting } };
  }

  getExpression(): string {
    return this.options.expression;
  }

  getDatetimeFormatting(): IDatetimeFormatting {
    return this.options?.formatting ?? defaultDatetimeFormatting;
  }

  validateOptions() {
    return createdTimeFieldOptionsRoSchema.safeParse(this.options);
  }

  accept<T>(visitor: FieldVisitor<T>): T {
    return visitor.visitCreatedTimeField(this);
  }
}
