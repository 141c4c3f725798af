/** A turn of a chat that ended, or that waits for the user. */
export interface CompletionEvent {
  chatId: string;
  baseId: string;
  /** The app that the chat builds, if it builds one. */
  appId?: string;
  /** Empty for a chat without a name. */
  name: string;
  outcome: 'done' | 'failed' | 'waiting';
  /** The reply that ended the turn. */
  turnId?: string;
}
