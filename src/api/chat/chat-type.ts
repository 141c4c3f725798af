export enum ChatType {
  General = 'general',
  ScriptGen = 'scriptGen',
  ScriptPreview = 'scriptPreview',
  ChartGen = 'chartGen',
  /** Bound to the app that it builds. */
  AppGen = 'appGen',
  /** What clients create. */
  SandboxAgent = 'sandboxAgent',
  /** One run of a routine. */
  Routine = 'routine',
  /** Belongs to a space bot. */
  Nuvikclaw = 'nuvikclaw',
}
