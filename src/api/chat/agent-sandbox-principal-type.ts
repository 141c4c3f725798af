/** Who an agent sandbox belongs to; together with an id it names the sandbox. */
export enum AiAgentSandboxPrincipalType {
  User = 'user',
  App = 'app',
  Nuvikclaw = 'nuvikclaw',
  Routine = 'routine',
}
