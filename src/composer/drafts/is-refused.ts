import { alertFailure } from '@/shell/alert-failure';

/**
 * Sends a message and tells whether it has to go back into the composer. A failure counts as a refusal, and is told to the
 * user.
 */
export async function isRefused(send: () => unknown): Promise<boolean> {
  try {
    return (await send()) === 'rejected';
  } catch (error) {
    alertFailure(error);
    return true;
  }
}
