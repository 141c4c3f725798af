export enum BaseNodeResourceType {
  Table = 'table',
  Dashboard = 'dashboard',
  Workflow = 'workflow',
  App = 'app',
  Folder = 'folder',
  Routine = 'routine',
}
