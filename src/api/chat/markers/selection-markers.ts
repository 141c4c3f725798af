import { writeMarker } from './marker';
import { encodeMarkerPath } from './marker-escapes';

interface IGridIds {
  tableId?: string;
  viewId?: string;
}

interface IMarkedRange extends IGridIds {
  recordId?: string;
  label?: string;
}

/**
 * A selection that names its records and fields by their ids. The ranges below count rows and columns instead, from 0.
 */
interface IRecordSelection extends IGridIds {
  type: 'rows' | 'cols' | 'cells';
  tableId: string;
  tableName?: string;
  recordIds: string[];
  fieldIds?: string[];
  label?: string;
}

export function selectionToInlineText(selection: IRecordSelection): string {
  const { type, tableId, tableName, viewId, recordIds, fieldIds = [], label } = selection;
  return writeMarker(type, label ?? `${recordIds.length} records`, [
    `tableId:${tableId}`,
    tableName && `tableName:${encodeMarkerPath(tableName)}`,
    viewId && `viewId:${viewId}`,
    `recordIds:${recordIds.join(',')}`,
    type !== 'rows' && `fieldIds:${fieldIds.join(',')}`,
  ]);
}

const idEntries = (range: IMarkedRange, defaults: IGridIds = {}) => {
  const tableId = range.tableId ?? defaults.tableId;
  const viewId = range.viewId ?? defaults.viewId;
  return [
    tableId && `tableId:${tableId}`,
    viewId && `viewId:${viewId}`,
    range.recordId && `recordId:${range.recordId}`,
  ];
};

interface ICellRange extends IMarkedRange {
  rowStart: number;
  rowEnd: number;
  columnStart: number;
  columnEnd: number;
}

export const cellsToInlineText = (ranges: ICellRange[], defaults?: IGridIds) =>
  ranges
    .map((range) => {
      const { rowStart, rowEnd, columnStart, columnEnd } = range;
      const name = `Row ${rowStart + 1}-${rowEnd + 1} · Col ${columnStart + 1}-${columnEnd + 1}`;
      return writeMarker('cells', range.label ?? name, [
        ...idEntries(range, defaults),
        `rowStart:${rowStart}`,
        `rowEnd:${rowEnd}`,
        `columnStart:${columnStart}`,
        `columnEnd:${columnEnd}`,
      ]);
    })
    .join(' ');

type LineRange = IMarkedRange & { start: number; end: number };
type RowRange = LineRange | (IMarkedRange & { rows: [number, number] });

export const rowsToInlineText = (ranges: RowRange[], defaults?: IGridIds) =>
  ranges
    .map((range) => {
      const [start, end] = 'rows' in range ? range.rows : [range.start, range.end];
      return writeMarker('rows', range.label ?? `Row ${start + 1}-${end + 1}`, [
        ...idEntries(range, defaults),
        `rowStart:${start}`,
        `rowEnd:${end}`,
      ]);
    })
    .join(' ');

export const colsToInlineText = (ranges: LineRange[], defaults?: IGridIds) =>
  ranges
    .map((range) =>
      writeMarker('cols', range.label ?? `Col ${range.start + 1}-${range.end + 1}`, [
        ...idEntries(range, defaults),
        `columnStart:${range.start}`,
        `columnEnd:${range.end}`,
      ]),
    )
    .join(' ');
