/** To whom a sandbox of the agent belongs. With the id of the owner, this names the sandbox. */
export enum AiAgentSandboxPrincipalType {
  User = 'user',
  App = 'app',
  Nuvikclaw = 'nuvikclaw',
  Routine = 'routine',
}
