import { z } from 'zod';

import { CellValueType } from '@/core/fields/cell-value-type';
import { explainNearestForm } from '@/core/utils/explain-issues';

import { datetimeFormattingSchema, defaultDatetimeFormatting } from './datetime-formatting';
import { defaultNumberFormatting, numberFormattingSchema } from './number-formatting';

export const unionFormattingSchema = z.union([datetimeFormattingSchema, numberFormattingSchema], {
  error: explainNearestForm,
});
export type IUnionFormatting = z.infer<typeof unionFormattingSchema>;

/** Texts and booleans are shown as they are, and have no formatting. */
export const getDefaultFormatting = (cellValueType: CellValueType): IUnionFormatting | undefined => {
  if (cellValueType === CellValueType.Number) return { ...defaultNumberFormatting };
  if (cellValueType === CellValueType.DateTime) return { ...defaultDatetimeFormatting };
  return undefined;
};

export const getFormattingSchema = (cellValueType: CellValueType) => {
  if (cellValueType === CellValueType.Number) return numberFormattingSchema;
  if (cellValueType === CellValueType.DateTime) return datetimeFormattingSchema;
  return z.undefined();
};
