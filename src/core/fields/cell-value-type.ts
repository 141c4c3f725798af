/** The kind of one value in a cell; a cell may hold a list of them. */
export enum CellValueType {
  String = 'string',
  Number = 'number',
  Boolean = 'boolean',
  DateTime = 'dateTime',
}
