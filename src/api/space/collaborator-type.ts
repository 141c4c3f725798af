/** Where a collaborator has a role: in the space itself or in one base of it. */
export enum CollaboratorType {
  Space = 'space',
  Base = 'base',
}

/** Who a collaborator is. */
export enum PrincipalType {
  User = 'user',
  Department = 'department',
}
