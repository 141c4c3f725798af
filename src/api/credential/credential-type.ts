import { z } from 'zod';

export enum CredentialType {
  /** A value with a name. Only the server can read the value. */
  Secret = 'secret',
  /** An account at an outside service. */
  Connection = 'connection',
}
export const credentialTypeSchema = z.enum(CredentialType);

/** The resources that can use credentials. */
export enum CredentialResourceType {
  Automation = 'automation',
  App = 'app',
  Routine = 'routine',
}
export const credentialResourceTypeSchema = z.enum(CredentialResourceType);
