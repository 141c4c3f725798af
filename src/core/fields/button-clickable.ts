import type { IButtonFieldCellValue, IButtonFieldOptions } from './button-field';

export const checkButtonClickable = (
  options: IButtonFieldOptions,
  cellValue?: IButtonFieldCellValue | null,
): boolean => {
  const { workflow, maxCount } = options;
  if (!workflow?.id || !workflow.isActive) return false;
  const limit = maxCount ?? 0;
  return limit <= 0 || (cellValue?.count ?? 0) < limit;
};
