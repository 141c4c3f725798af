/** Whether a collaborator has a role in the whole space or in a single base. */
export enum CollaboratorType {
  Space = 'space',
  Base = 'base',
}

/** The kinds of collaborators. */
export enum PrincipalType {
  User = 'user',
  Department = 'department',
}
