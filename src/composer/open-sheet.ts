/** The one sheet that a composer shows. */
export interface OpenSheet {
  name: 'model' | 'add' | 'mention';
  /** Where the "@" stands whose typing opened the sheet. */
  typedAt?: number;
}
