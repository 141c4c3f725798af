/** What a card tells the agent about its request. */
export type GateOutcome =
  | { status: 'connected'; provider: string; integrationId?: string }
  | {
      status: 'granted';
      alias: string;
      credentialId: string;
      grantId?: string;
      provider?: string;
      /** Whether the credential belongs to the user, and not to a colleague. */
      ownedByMe: boolean;
    }
  | { status: 'cancelled'; provider?: string; alias?: string }
  | { status: 'failed'; provider?: string; error: string };
