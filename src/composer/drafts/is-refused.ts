import { alertFailure } from '@/shell/alert-failure';

/** Whether a message that was sent has to come back to the user. A failure is told, and counts as a refusal. */
export async function isRefused(send: () => unknown): Promise<boolean> {
  try {
    return (await send()) === 'rejected';
  } catch (error) {
    alertFailure(error);
    return true;
  }
}
