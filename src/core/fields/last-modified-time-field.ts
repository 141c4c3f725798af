import { defaultDatetimeFormatting, type IDatetimeFormatting } from '@/core/formatting/datetime-formatting';

import type { FieldVisitor } from './field-visitor';
import { FormulaAbstractCore } from './formula-abstract-field';
import type { IFormulaFieldMeta } from './formula-options';
import { type ILastModifiedTimeFieldOptions, lastModifiedTimeFieldOptionsRoSchema } from './time-field-options';

export class LastModifiedTimeFieldCore extends FormulaAbstractCore {
  override options!: ILastModifiedTimeFieldOptions;
  override meta?: Partial<IFormulaFieldMeta>;

  static defaultOptions(): ILastModifiedTimeFieldOptions {
    return { formatting: { ...defaultDatetimeFormatting }, expression: 'LAST_MODIFIED_TIME()', trackedFieldIds: [] };
  }

  getExpression(): string {
    return this.options.expression;
  }

  getDatetimeFormatting(): IDatetimeFormatting {
    return this.options?.formatting ?? defaultDatetimeFormatting;
  }

  getTrackedFieldIds(): string[] {
    return this.options?.trackedFieldIds ?? [];
  }

  /**
   * Without a list of fields the column tracks all of them, unless the server says with `persistedAsGeneratedColumn:
   * false` that it tracks none.
   */
  isTrackAll(): boolean {
    return !this.getTrackedFieldIds().length && this.meta?.persistedAsGeneratedColumn !== false;
  }

  shouldUpdate(changedFieldIds: ReadonlySet<string>): boolean {
    return this.isTrackAll() || this.getTrackedFieldIds().some((id) => changedFieldIds.has(id));
  }

  validateOptions() {
    return lastModifiedTimeFieldOptionsRoSchema.safeParse(this.options);
  }

  accept<T>(visitor: FieldVisitor<T>): T {
    return visitor.visitLastModifiedTimeField(this);
  }
}
