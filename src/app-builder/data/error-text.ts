import { getErrorMessage } from '@/shell/error-message';

/** What a page says in place of what it could not get. */
export const errorText = (error: unknown) => `Error: ${getErrorMessage(error)}`;
