/** An error as the chat shows it. */
export interface ChatErrorInfo {
  title: string;
  description: string;
  /** The server's error code. */
  code?: string;
  retryable?: boolean;
  httpStatus?: number;
  /** The agent works on another run: the message has to wait in the queue instead. */
  activeRunBusy?: boolean;
}
