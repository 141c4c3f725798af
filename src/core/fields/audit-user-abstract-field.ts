import type { IFormulaFieldMeta } from './formula-options';
import { UserAbstractCore } from './user-abstract-field';

/** The user whom the system notes as the one who created or changed a record. */
export abstract class AuditUserAbstractCore extends UserAbstractCore {
  override meta?: Partial<IFormulaFieldMeta>;

  convertStringToCellValue(_text: string): null {
    return null;
  }

  repair(_value: unknown): null {
    return null;
  }

  getIsPersistedAsGeneratedColumn(): boolean {
    return this.meta?.persistedAsGeneratedColumn ?? false;
  }

  shouldPersistAuditValue(): boolean {
    return !this.isLookup && !this.getIsPersistedAsGeneratedColumn();
  }
}
