export enum ChatType {
  General = 'general',
  ScriptGen = 'scriptGen',
  ScriptPreview = 'scriptPreview',
  ChartGen = 'chartGen',
  /** A chat that builds an app. */
  AppGen = 'appGen',
  /** The type of all chats that clients begin. */
  SandboxAgent = 'sandboxAgent',
  /** A chat with one run of a routine. */
  Routine = 'routine',
  /** A chat with the bot of a space. */
  Nuvikclaw = 'nuvikclaw',
}
