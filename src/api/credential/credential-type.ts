import { z } from 'zod';

export enum CredentialType {
  /** A named value that only the server can read. */
  Secret = 'secret',
  /** An account at an outside service. */
  Connection = 'connection',
}
export const credentialTypeSchema = z.enum(CredentialType);

/** What credentials are granted to. */
export enum CredentialResourceType {
  Automation = 'automation',
  App = 'app',
  Routine = 'routine',
}
export const credentialResourceTypeSchema = z.enum(CredentialResourceType);
