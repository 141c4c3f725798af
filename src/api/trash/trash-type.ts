/** The kinds of resources that can be in the trash. */
export enum TrashType {
  Space = 'space',
  Base = 'base',
  Table = 'table',
  App = 'app',
  Workflow = 'workflow',
  Routine = 'routine',
}

/** What can be deleted within a table. */
export enum TableTrashType {
  View = 'view',
  Field = 'field',
  Record = 'record',
}
