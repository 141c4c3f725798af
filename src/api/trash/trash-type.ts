/** The kinds of trashed resources. */
export enum TrashType {
  Space = 'space',
  Base = 'base',
  Table = 'table',
  App = 'app',
  Workflow = 'workflow',
  Routine = 'routine',
}

/** The kinds of deletions inside a table. */
export enum TableTrashType {
  View = 'view',
  Field = 'field',
  Record = 'record',
}
