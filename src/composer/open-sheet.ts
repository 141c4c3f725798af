import type { SheetAction } from './add-menu/add-menu-sheet';

/** The one sheet that a composer shows. */
export interface OpenSheet {
  name: 'model' | 'add' | SheetAction;
  /** Where the sign stands whose typing opened the sheet: an "@" for a mention, a "/" for a skill. */
  typedAt?: number;
}
