import { CellValueType } from '@/core/fields/cell-value-type';
import { FieldType } from '@/core/fields/field-type';

/** The figures that the foot of a column can show about all its values. */
export enum StatisticsFunc {
  Count = 'count',
  Empty = 'empty',
  Filled = 'filled',
  Unique = 'unique',
  Max = 'max',
  Min = 'min',
  Sum = 'sum',
  Average = 'average',
  Checked = 'checked',
  UnChecked = 'unChecked',
  PercentEmpty = 'percentEmpty',
  PercentFilled = 'percentFilled',
  PercentUnique = 'percentUnique',
  PercentChecked = 'percentChecked',
  PercentUnChecked = 'percentUnChecked',
  EarliestDate = 'earliestDate',
  LatestDate = 'latestDate',
  DateRangeOfDays = 'dateRangeOfDays',
  DateRangeOfMonths = 'dateRangeOfMonths',
  TotalAttachmentSize = 'totalAttachmentSize',
}

/** The user's choice to show no figure. */
export enum NoneFunc {
  None = 'none',
}

const withoutUnique: readonly StatisticsFunc[] = [
  StatisticsFunc.Count,
  StatisticsFunc.Empty,
  StatisticsFunc.Filled,
  StatisticsFunc.PercentEmpty,
  StatisticsFunc.PercentFilled,
];

const withUnique: readonly StatisticsFunc[] = [
  StatisticsFunc.Count,
  StatisticsFunc.Empty,
  StatisticsFunc.Filled,
  StatisticsFunc.Unique,
  StatisticsFunc.PercentEmpty,
  StatisticsFunc.PercentFilled,
  StatisticsFunc.PercentUnique,
];

const byCellValueType: Record<CellValueType, readonly StatisticsFunc[]> = {
  [CellValueType.String]: withUnique,
  [CellValueType.Number]: [
    StatisticsFunc.Sum,
    StatisticsFunc.Average,
    StatisticsFunc.Min,
    StatisticsFunc.Max,
    ...withUnique,
  ],
  [CellValueType.DateTime]: [
    ...withUnique,
    StatisticsFunc.EarliestDate,
    StatisticsFunc.LatestDate,
    StatisticsFunc.DateRangeOfDays,
    StatisticsFunc.DateRangeOfMonths,
  ],
  [CellValueType.Boolean]: [
    StatisticsFunc.Count,
    StatisticsFunc.Checked,
    StatisticsFunc.UnChecked,
    StatisticsFunc.PercentChecked,
    StatisticsFunc.PercentUnChecked,
  ],
};

interface StatisticsField {
  type: FieldType;
  cellValueType: CellValueType;
  isMultipleCellValue?: boolean;
}

/** The figures that are offered for a field, in the order in which they are listed. */
export function getValidStatisticFunc(field?: StatisticsField): readonly StatisticsFunc[] {
  if (!field) return [];
  switch (field.type) {
    case FieldType.Link:
      return withoutUnique;
    case FieldType.User:
    case FieldType.CreatedBy:
    case FieldType.LastModifiedBy:
      return field.isMultipleCellValue ? withoutUnique : withUnique;
    case FieldType.Attachment:
      return [...withoutUnique, StatisticsFunc.TotalAttachmentSize];
    default:
      return byCellValueType[field.cellValueType] ?? [];
  }
}
