import { z } from 'zod';

import { AuditUserAbstractCore } from './audit-user-abstract-field';
import type { FieldVisitor } from './field-visitor';

export const lastModifiedByFieldOptionsSchema = z.strictObject({ trackedFieldIds: z.array(z.string()).optional() });
export type ILastModifiedByFieldOptions = z.infer<typeof lastModifiedByFieldOptionsSchema>;

export class LastModifiedByFieldCore extends AuditUserAbstractCore {
  override options!: ILastModifiedByFieldOptions;

  getTrackedFieldIds(): string[] {
    return this.options?.trackedFieldIds ?? [];
  }

  isTrackAll(): boolean {
    return !this.getTrackedFieldIds().length;
  }

  shouldUpdate(changedFieldIds: ReadonlySet<string>): boolean {
    return this.isTrackAll() || this.getTrackedFieldIds().some((id) => changedFieldIds.has(id));
  }

  validateOptions() {
    return lastModifiedByFieldOptionsSchema.safeParse(this.options);
  }

  accept<T>(visitor: FieldVisitor<T>): T {
    return visitor.visitLastModifiedByField(this);
  }
}
